import type { ITaskLoader, TaskRecord } from '#board/tasks/registries/TaskRegistry';
import type { ConfigService } from '#framework/config/ConfigService';
import { PartJsonLoader } from '#game/values/documents/PartJsonLoader';
import type { OrderFile } from './orderFiles';

/** Loads orders from their bundle. */
export const createOrderLoader =
  (configService: ConfigService) =>
  ({ path, document, preload }: OrderFile): ITaskLoader =>
    new PartJsonLoader({
      bundle: 'merge',
      path,
      template: '{group}',
      preload,
      configGetter: { get: () => configService.getValue(document) },
      parser: (records) => (Array.isArray(records) ? (records as TaskRecord[]) : null),
    });
