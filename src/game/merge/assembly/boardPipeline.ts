import type { PipelineProcessSystem } from '#board/systems/System';
import type { BoardSystems } from './createMergeGame';

/** The systems that a run of the board calls. The others are called by name, when there is a reason. */
type CalledInPasses = {
  [Name in keyof BoardSystems]: BoardSystems[Name] extends PipelineProcessSystem ? Name : never;
}[keyof BoardSystems];

/**
 * The order in which the systems hear of each other: a state is answered by those after the one that said it, and
 * forgotten at the end of the pass. Locks and activations are seen to twice, before and after what emits.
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

/** An error in this line names the systems that the order leaves out. */
({}) satisfies Record<Exclude<CalledInPasses, (typeof order)[number]>, never>;

/** The systems as a run calls them. A board for tests may have only some. */
export const boardPipeline = (
  systems: Partial<Pick<BoardSystems, CalledInPasses>>,
): readonly PipelineProcessSystem[] => order.flatMap((name) => systems[name] ?? []);
