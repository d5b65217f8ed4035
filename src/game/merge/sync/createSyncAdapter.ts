import type { GridData } from '#board/systems/load/GridData';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';
import { MergeLockTypes } from '../boardNames';
import { CompositeSyncAdapter } from './CompositeSyncAdapter';
import type { EntityRecords } from './EntityRecords';
import {
  GridSyncConfigMerger,
  HiddenCellConfigMergeStrategy,
  LockCellConfigMergeStrategy,
} from './GridSyncConfigMerger';
import type { GridSyncHandler } from './GridSyncHandler';
import {
  EntityProbabilityPresetSyncHandler,
  OrderSyncHandler,
  type StoredOrders,
  type StoredPresets,
  type StoredTutorials,
  TutorialSyncHandler,
} from './progressSyncHandlers';

export interface BoardModules {
  entities: EntityRecords;
  orders: StoredOrders;
  tutorials: StoredTutorials;
  entityProbabilityPreset: StoredPresets;
}

export interface CreateSyncAdapterOptions {
  modules: BoardModules;
  gridSyncHandler: GridSyncHandler;
  startingBoard: GridData;
}

/** Saves the board as a part of the player's progress. */
export function createSyncAdapter({
  modules: { orders, tutorials, entityProbabilityPreset: presets },
  gridSyncHandler,
  startingBoard,
}: CreateSyncAdapterOptions): SyncAdapter {
  const items = new GridSyncConfigMerger({
    gridSyncHandler,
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
      new TutorialSyncHandler({ tutorials }),
      new EntityProbabilityPresetSyncHandler({ presets }),
    ],
  });
}
