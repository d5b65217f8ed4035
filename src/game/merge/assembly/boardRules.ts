import { NeighborRetriever } from '#board/retrievers/NeighborRetriever';
import { ChargeRestoreOnResetSystem } from '#board/systems/charge-system/ChargeRestoreOnResetSystem';
import { ChargeRestoreOnTimerExpiredSystem } from '#board/systems/charge-system/ChargeRestoreOnTimerExpiredSystem';
import { ChargeRestoreOnUnlockByResourceSystem } from '#board/systems/charge-system/ChargeRestoreOnUnlockByResourceSystem';
import { ChargeSystem } from '#board/systems/charge-system/ChargeSystem';
import { SpendChargePartOnEmiteChargeHandler } from '#board/systems/charge-system/SpendChargePartOnEmiteChargeHandler';
import { UpdateUnlockResourceOnEmitChargeHandler } from '#board/systems/charge-system/UpdateUnlockResourceOnEmitChargeHandler';
import { CleanStateSystem } from '#board/systems/CleanStateSystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { DragSystem } from '#board/systems/drag/DragSystem';
import { ChargeEmitValidator } from '#board/systems/emit-system/ChargeEmitValidator';
import { EmitAutoSystem } from '#board/systems/emit-system/EmitAutoSystem';
import {
  EmitOnMergeSystem,
  EmitWithProbabilityOnMergeSystem,
} from '#board/systems/emit-system/EmitOnMergeSystem';
import { EmitOnRemoveSystem } from '#board/systems/emit-system/EmitOnRemoveSystem';
import { OnTapEmitProducer } from '#board/systems/emit-system/EmitProducer';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import {
  EmptyCellEmitTargetStrategy,
  NeighborEmptyCellEmitTargetStrategy,
} from '#board/systems/emit-system/EmitTargetStrategy';
import { ProbabilityEmitValidator } from '#board/systems/emit-system/ProbabilityEmitValidator';
import { ResourceEmitValidator } from '#board/systems/emit-system/ResourceEmitValidator';
import { EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { LockOnActivateSystem } from '#board/systems/lock-system/LockOnActivateSystem';
import { LockOnChargeSpendSystem } from '#board/systems/lock-system/LockOnChargeSpendSystem';
import { LockOnCompleteEntityTaskSystem } from '#board/systems/lock-system/LockOnCompleteEntityTaskSystem';
import { LockOnEmitSystem } from '#board/systems/lock-system/LockOnEmitSystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { UnlockByChargePartRestoreSystem } from '#board/systems/lock-system/UnlockByChargePartRestoreSystem';
import { UnlockByResourceAmountSystem } from '#board/systems/lock-system/UnlockByResourceAmountSystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { UnlockByTimerSystem } from '#board/systems/lock-system/UnlockByTimerSystem';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import {
  PopEntityPopUpMessageProducer,
  StatePopUpMessageProducer,
  TapLockPopUpMessageProducer,
  ValidateErrorPopUpMessageProducer,
} from '#board/systems/pop-up-message-system/popUpMessageProducers';
import { PopUpMessageSystem } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { RemoveByTimerExpiredSystem } from '#board/systems/remove-system/RemoveByTimerExpiredSystem';
import { RemoveOnActivateSystem } from '#board/systems/remove-system/RemoveOnActivateSystem';
import { RemoveOnChargeSpendSystem } from '#board/systems/remove-system/RemoveOnChargeSpendSystem';
import { RemoveOnEmitSystem } from '#board/systems/remove-system/RemoveOnEmitSystem';
import { RemoveOnMergeNeighborSystem } from '#board/systems/remove-system/RemoveOnMergeNeighborSystem';
import { RemoveOnResourceAmountSystem } from '#board/systems/remove-system/RemoveOnResourceAmountSystem';
import { RemoveOnTapSystem } from '#board/systems/remove-system/RemoveOnTapSystem';
import { RemoveOnUnlockNeighborSystem } from '#board/systems/remove-system/RemoveOnUnlockNeighborSystem';
import { RemoveOnUnlockSystem } from '#board/systems/remove-system/RemoveOnUnlockSystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { OnTapCollectResourceSystem } from '#board/systems/resource-system/CollectResourceSystem';
import { OnEmitReduceResourceSystem } from '#board/systems/resource-system/ReduceResourceSystem';
import { ResetSaleOrderSystem } from '#board/systems/sale-system/ResetSaleOrderSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { UndoSaleOnTapSystem } from '#board/systems/sale-system/UndoSaleOnTapSystem';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { CompleteTimerSystem } from '#board/systems/timer-system/CompleteTimerSystem';
import { TimerSystem } from '#board/systems/timer-system/TimerSystem';
import { UpdateUnlockResourceChargeTimerHandler } from '#board/systems/timer-system/UpdateUnlockResourceChargeTimerHandler';
import { DI } from '#core/di/DI';
import type { Argument } from '#core/di/Descriptor';
import { Random } from '#core/random/Random';
import { EntityPoolAdapter } from '../inventory/EntityPoolAdapter';
import {
  type PayloadGetter,
  ReduceResourcePayloadGetter,
  UnlockByResourcePayloadGetter,
} from '../resources/payloadGetters';
import { UserItemResourceAdapter } from '../resources/UserItemResourceAdapter';
import { fieldOf, shared, system, type SystemEntry } from './BoardContext';
import { MergeEmitTypes, MergeLockTypes, PopUpMessageLabel } from '../boardNames';
import { lockRules } from '../locks/lockRules';

const world = shared('World');
const entitySystem = shared('EntitySystem');

/** The player's purse; a payload says in their books what a change was for. */
const purse = (payload?: Argument<PayloadGetter>) =>
  DI.instance(UserItemResourceAdapter, { userItemManager: shared('UserItemManager'), payload });

const from = (sourced: string): PayloadGetter => ({ get: () => ({ sourced }) });

const emitting = {
  world,
  entitySystem,
  strategies: {
    [MergeEmitTypes.EmptyCell]: DI.instance(EmptyCellEmitTargetStrategy),
    [MergeEmitTypes.NeighborEmptyCell]: DI.instance(NeighborEmptyCellEmitTargetStrategy, {}),
  },
};
const paidAndCharged = [
  DI.instance(ResourceEmitValidator, { resourceAdapter: purse() }),
  DI.instance(ChargeEmitValidator),
];

const emitSystems: readonly SystemEntry[] = [
  system(EmitSystem, {
    ...emitting,
    producers: [DI.instance(OnTapEmitProducer)],
    validators: paidAndCharged,
  }),
  system(EmitAutoSystem, {
    ...emitting,
    strategies: {
      ...emitting.strategies,
      [MergeEmitTypes.NeighborEmptyCell]: DI.instance(NeighborEmptyCellEmitTargetStrategy, {
        dirs: NeighborRetriever.DIRECTION_8,
      }),
    },
    validators: paidAndCharged,
    triggerStates: [
      EntitySystem.STATE_CREATE_ENTITY,
      DestroySystem.STATE_DESTROY,
      DragSystem.STATE_DROP,
      UnlockByTimerSystem.STATE_UNLOCK_BY_TIMER_EXPIRED,
      UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE,
      UnlockByChargePartRestoreSystem.STATE_UNLOCK_BY_CHARGE_PART_RESTORE,
    ],
  }),
  system(EmitOnRemoveSystem, emitting),
  system(EmitOnMergeSystem, emitting),
  system(EmitWithProbabilityOnMergeSystem, {
    ...emitting,
    validators: [DI.instance(ProbabilityEmitValidator, { random: DI.instance(Random) })],
  }),
  system(OnEmitReduceResourceSystem, {
    world,
    resourceAdapter: purse(DI.instance(ReduceResourcePayloadGetter, { world })),
    // What comes of a merge is a gift.
    excludedTriggers: ['emitOnMerge', 'emitWithProbabilityOnMerge'],
  }),
];

const limits = ['lockOnChargeSpend'] as const;

const chargeSystems: readonly SystemEntry[] = [
  system(ChargeSystem, {
    world,
    handlers: [
      DI.instance(SpendChargePartOnEmiteChargeHandler, { triggers: ['emitOnTap', 'emitAuto'] }),
      DI.instance(UpdateUnlockResourceOnEmitChargeHandler, { lockTypes: [MergeLockTypes.LockByChargeSpend] }),
    ],
  }),
  system(ChargeRestoreOnResetSystem, { world, limits, triggerStates: [LoadSystem.STATE] }),
  system(ChargeRestoreOnTimerExpiredSystem, { world, limits }),
  system(ChargeRestoreOnUnlockByResourceSystem, { world, limits }),
  system(TimerSystem, { world, handlers: [DI.instance(UpdateUnlockResourceChargeTimerHandler)] }),
  system(CompleteTimerSystem, { world }),
];

const locking = { world, lockTable: DI.raw(lockRules) };
const lockCreating = { ...locking, lockFactory: shared('EntityLockFactory') };

const lockSystems: readonly SystemEntry[] = [
  system(LockSystem, locking),
  system(LockOnCompleteEntityTaskSystem, lockCreating),
  // Its locks say themselves what they do.
  system(LockOnEmitSystem, { world, lockFactory: shared('EntityLockFactory') }),
  system(LockOnChargeSpendSystem, lockCreating),
  system(LockOnActivateSystem, lockCreating),
  system(UnlockByTimerSystem, locking),
  system(UnlockByChargePartRestoreSystem, locking),
  system(UnlockByResourceSystem, {
    ...locking,
    resourceAdapter: purse(DI.instance(UnlockByResourcePayloadGetter, { world })),
  }),
  system(UnlockByResourceAmountSystem, { ...locking, resourceAdapter: purse() }),
];

const removeSystems: readonly SystemEntry[] = [
  system(RemoveOnMergeNeighborSystem, { world }),
  system(RemoveOnUnlockNeighborSystem, {
    world,
    states: [UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE],
  }),
  system(RemoveOnEmitSystem, { world }),
  system(RemoveOnUnlockSystem, { world }),
  system(RemoveOnChargeSpendSystem, { world }),
  system(RemoveByTimerExpiredSystem, { world }),
  system(RemoveOnTapSystem, { world }),
  system(RemoveOnActivateSystem, { world }),
  system(RemoveOnResourceAmountSystem, { world, resourceAdapter: purse() }),
  system(DestroySystem, { world }),
  system(CleanStateSystem, { world }),
];

const possessionSystems: readonly SystemEntry[] = [
  system(OnTapCollectResourceSystem, { world, resourceAdapter: purse(from('merge_field')) }),
  system(SaleSystem, {
    world,
    resourceAdapter: purse(from('sale_item')),
    resetStates: [
      SelectionSystem.STATE_SELECTION,
      EntityPoolSystem.STATE_POP_ENTITY,
      InventorySystem.STATE_GET_ITEM,
    ],
  }),
  system(ResetSaleOrderSystem, { world, states: [DragSystem.STATE_DROP, DestroySystem.STATE_DESTROY] }),
  system(UndoSaleOnTapSystem, { world }),
  system(InventorySystem, {
    world,
    entitySystem,
    inventoryAdapter: shared('InventoryAdapter'),
  }),
  system(EntityPoolSystem, {
    world,
    entitySystem,
    entityPool: DI.instance(EntityPoolAdapter, { pool: fieldOf('MetaModules', 'entityPool') }),
  }),
];

const gridFull = PopUpMessageLabel.GridFull;
const ignoreStates = [LockSystem.STATE_LOCK, RemoveSystem.STATE];
const onItem = (lockType: string, message: string) => ({ lockType, message, type: 'field', ignoreStates });

const messageSystem = system(PopUpMessageSystem, {
  world,
  producers: [
    DI.instance(PopEntityPopUpMessageProducer, { message: gridFull, type: 'storage' }),
    DI.instance(StatePopUpMessageProducer, {
      state: InventorySystem.STATE_NO_EMPTY_CELL,
      message: gridFull,
      type: 'inventory',
    }),
    DI.instance(ValidateErrorPopUpMessageProducer, { message: gridFull, type: 'field' }),
    DI.instance(TapLockPopUpMessageProducer, {
      messages: [
        onItem(MergeLockTypes.LockByChargeSpend, PopUpMessageLabel.ChargingGenerator),
        onItem(MergeLockTypes.Timer, PopUpMessageLabel.Wait),
        onItem(MergeLockTypes.DelayTimer, PopUpMessageLabel.Wait),
      ],
    }),
  ],
});

/** What the items do: merge, emit, lock, vanish, and turn into money. */
export const ruleSystems: readonly SystemEntry[] = [
  [EntitySystem.KEY, entitySystem],
  [MergeSystem.KEY, shared('MergeSystem')],
  ...emitSystems,
  ...chargeSystems,
  ...lockSystems,
  ...removeSystems,
  ...possessionSystems,
  messageSystem,
];
