import type { PipelineProcessSystem } from '#board/systems/System';
import type { BoardSystems } from './createMergeGame';

/** The systems that have a place in the pipeline. The others are called directly, such as by an input. */
type CalledInPasses = {
  [Name in keyof BoardSystems]: BoardSystems[Name] extends PipelineProcessSystem ? Name : never;
}[keyof BoardSystems];

/**
 * The order in which a pass calls the systems. A state is seen by the systems after the one that set it, and is
 * cleared at the end of the pass. Locks and activations have two places: before and after the systems that emit.
 */
const order = [
  'inputQueue',
  'completeTimer',
  'unlockByResource',
  'unlockByTimer',
  'tap',
  'selectEntityProbabilityOnTap',
  'selectEntityProbability',
  'updateSelectableEntityProbability',
  'mergeHelp',
  'drag',
  'merge',
  'emitOnMerge',
  'emitWithProbabilityOnMerge',
  'removeOnMergeNeighbor',
  'removeOnUnlockNeighbor',
  'lock',
  'chargeRestoreOnReset',
  'chargeRestoreOnTimerExpired',
  'chargeRestoreOnUnlockByResource',
  'unlockByChargePartRestore',
  'unlockByResourceAmount',
  'removeOnResourceAmount',
  'removeOnTap',
  'emit',
  'emitAuto',
  'charge',
  'onEmitReduceResource',
  'removeByTimerExpired',
  'onTapCollectResource',
  'removeOnChargeSpend',
  'removeOnUnlock',
  'removeOnEmit',
  'activationEntity',
  'lockOnActivate',
  'removeOnActivate',
  'emitOnRemove',
  'lock',
  'lockOnEmit',
  'lockOnChargeSpend',
  'resetSaleOrder',
  'undoSaleOnTap',
  'entityPool',
  'onCreateUpdateEntityProbability',
  'selection',
  'inventory',
  'sale',
  'entityTask',
  'task',
  'changeEntity',
  'replaceInventory',
  'updateEmitEntityProbability',
  'removeOnChangeEntity',
  'updateEntityTask',
  'tutorial',
  'holdInput',
  'lockOnCompleteEntityTask',
  'onLockUpdateUnlockResourceByTask',
  'onEmitUpdateEntityProbabilityByTask',
  'onLockUpdateTimerByTask',
  'autoInput',
  'popUpMessage',
  'inactiveTimer',
  'render',
  'gameAction',
  'destroy',
  'syncState',
  'activationEntity',
  'cleanState',
] as const satisfies readonly CalledInPasses[];

// The compiler reports this line, and names the system, when the order leaves one out.
({}) satisfies Record<Exclude<CalledInPasses, (typeof order)[number]>, never>;

/** The systems in the order of their calls. A board for tests may have only some of them. */
export const boardPipeline = (
  systems: Partial<Pick<BoardSystems, CalledInPasses>>,
): readonly PipelineProcessSystem[] => order.flatMap((name) => systems[name] ?? []);
