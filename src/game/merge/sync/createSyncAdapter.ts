import type { GridData } from '#board/systems/load/GridData';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';
import { DelayCallProxyHandler } from '#framework/storage/DelayCallProxyHandler';
import { MergeLockTypes } from '../boardNames';
import { CompositeSyncAdapter } from './CompositeSyncAdapter';
import type { EntityRecords } from './EntityRecords';
import {
  GridSyncConfigMerger,
  HiddenCellConfigMergeStrategy,
  LockCellConfigMergeStrategy,
} from './GridSyncConfigMerger';
import { GridSyncHandler } from './GridSyncHandler';
import {
  EntityProbabilityPresetSyncHandler,
  OrderSyncHandler,
  type StoredOrders,
  type StoredPresets,
  type StoredTutorials,
  TutorialSyncHandler,
} from './progressSyncHandlers';

const untilAtRest = { proxyMethod: 'sync', result: true, delay: 2000 };

export interface BoardModules {
  entities: EntityRecords;
  orders: StoredOrders;
  tutorials: StoredTutorials;
  entityProbabilityPreset: StoredPresets;
}

/** Keeps the board in the player's progress. */
export function createSyncAdapter(modules: BoardModules, startingBoard: GridData): SyncAdapter {
  const { entities, orders, tutorials, entityProbabilityPreset: presets } = modules;
  const { rows, cols } = startingBoard;
  const items = new GridSyncConfigMerger({
    gridSyncHandler: new GridSyncHandler({
      entities,
      entitySync: new Proxy(entities, new DelayCallProxyHandler(untilAtRest)),
      rows,
      cols,
    }),
    startingBoard,
    mergeStrategies: [
      new HiddenCellConfigMergeStrategy({ hiddenLines: ['cloud', 'box'] }),
      new LockCellConfigMergeStrategy({ lockTypes: [MergeLockTypes.Web] }),
    ],
  });
  return new CompositeSyncAdapter({
    handlers: [
      items,
      new OrderSyncHandler({ orders }),
      // After the items, which it may have stored at once.
      new TutorialSyncHandler({ tutorials, entities }),
      new EntityProbabilityPresetSyncHandler({ presets }),
    ],
  });
}
