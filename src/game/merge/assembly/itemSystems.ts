import type { World } from '#board/entities/World';
import { NeighborRetriever } from '#board/retrievers/NeighborRetriever';
import { UniqueActivationEntityPolicy } from '#board/systems/activation-system/ActivationEntityPolicy';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { ChargeRestoreOnResetSystem } from '#board/systems/charge-system/ChargeRestoreOnResetSystem';
import { ChargeRestoreOnTimerExpiredSystem } from '#board/systems/charge-system/ChargeRestoreOnTimerExpiredSystem';
import { ChargeRestoreOnUnlockByResourceSystem } from '#board/systems/charge-system/ChargeRestoreOnUnlockByResourceSystem';
import { ChargeSystem } from '#board/systems/charge-system/ChargeSystem';
import { SpendChargePartOnEmiteChargeHandler } from '#board/systems/charge-system/SpendChargePartOnEmiteChargeHandler';
import { UpdateUnlockResourceOnEmitChargeHandler } from '#board/systems/charge-system/UpdateUnlockResourceOnEmitChargeHandler';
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
import { type EntityPool, EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { type InventoryAdapter, InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { MergeInventoryStrategy } from '#board/systems/inventory-system/MergeInventoryStrategy';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import {
  ChargeSpendLockCreator,
  EntityLockFactory,
  TimerLockCreator,
} from '#board/systems/lock-system/EntityLockFactory';
import { LockOnActivateSystem } from '#board/systems/lock-system/LockOnActivateSystem';
import { LockOnChargeSpendSystem } from '#board/systems/lock-system/LockOnChargeSpendSystem';
import { LockOnCompleteEntityTaskSystem } from '#board/systems/lock-system/LockOnCompleteEntityTaskSystem';
import { LockOnEmitSystem } from '#board/systems/lock-system/LockOnEmitSystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { UnlockByChargePartRestoreSystem } from '#board/systems/lock-system/UnlockByChargePartRestoreSystem';
import { UnlockByResourceAmountSystem } from '#board/systems/lock-system/UnlockByResourceAmountSystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { UnlockByTimerSystem } from '#board/systems/lock-system/UnlockByTimerSystem';
import {
  CompositeMergeStrategy,
  PreventMergeOnEmitStrategy,
  SimpleMergeStrategy,
} from '#board/systems/merge-system/MergeStrategy';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import {
  PopEntityPopUpMessageProducer,
  StatePopUpMessageProducer,
  TapLockPopUpMessageProducer,
  ValidateErrorPopUpMessageProducer,
} from '#board/systems/pop-up-message-system/popUpMessageProducers';
import {
  PopUpMessageSystem,
  type PopUpMessageText,
} from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { OnCreateUpdateEntityProbabilitySystem } from '#board/systems/probability-system/OnCreateUpdateEntityProbabilitySystem';
import {
  SelectEntityProbabilityOnTapSystem,
  SelectEntityProbabilitySystem,
} from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { UpdateSelectableEntityProbabilitySystem } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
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
import type { ResourceAdapter } from '#board/systems/ResourceAdapter';
import { ResetSaleOrderSystem } from '#board/systems/sale-system/ResetSaleOrderSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { UndoSaleOnTapSystem } from '#board/systems/sale-system/UndoSaleOnTapSystem';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { CompleteTimerSystem } from '#board/systems/timer-system/CompleteTimerSystem';
import { TimerSystem } from '#board/systems/timer-system/TimerSystem';
import { UpdateUnlockResourceChargeTimerHandler } from '#board/systems/timer-system/UpdateUnlockResourceChargeTimerHandler';
import { Random } from '#core/random/Random';
import {
  MergeEmitTypes,
  type MergeLockType,
  MergeLockTypes,
  type MessagePlace,
  PopUpMessageLabel,
} from '../boardNames';
import { lockRules } from '../items/lockRules';
import {
  type PayloadGetter,
  ReduceResourcePayloadGetter,
  UnlockByResourcePayloadGetter,
} from '../resources/payloadGetters';

export interface ItemSystemsOptions {
  world: World;
  entitySystem: EntitySystem;
  /** Creates an adapter of the player's resources. The payload tells analytics what a change was for. */
  purse: (payload?: PayloadGetter) => ResourceAdapter;
  inventoryAdapter: InventoryAdapter;
  entityPool: EntityPool;
}

const from = (sourced: string): PayloadGetter => ({ get: () => ({ sourced }) });

const says = (message: PopUpMessageLabel, type: MessagePlace): PopUpMessageText => ({ message, type });
const fullAt = (place: MessagePlace) => says(PopUpMessageLabel.GridFull, place);
const ignoreStates = [LockSystem.STATE_LOCK, RemoveSystem.STATE];
const onItem = (lockType: MergeLockType, message: PopUpMessageLabel) => ({
  lockType,
  ignoreStates,
  ...says(message, 'field'),
});

/** Systems for single items: merging, emitting, charges, locks, chests, removal, sale and inventory. */
export function createItemSystems({
  world,
  entitySystem,
  purse,
  inventoryAdapter,
  entityPool,
}: ItemSystemsOptions) {
  const resourceAdapter = purse();
  const emitting = {
    world,
    entitySystem,
    strategies: {
      [MergeEmitTypes.EmptyCell]: new EmptyCellEmitTargetStrategy(),
      [MergeEmitTypes.NeighborEmptyCell]: new NeighborEmptyCellEmitTargetStrategy(),
    },
  };
  const validators = [new ResourceEmitValidator({ resourceAdapter }), new ChargeEmitValidator()];
  const limits = ['lockOnChargeSpend'] as const;
  const locking = { world, lockTable: lockRules };
  const lockFactory = new EntityLockFactory({
    creators: { lockByTimer: new TimerLockCreator(), lockByChargeSpend: new ChargeSpendLockCreator() },
  });

  const mergeSystem = new MergeSystem({
    world,
    entitySystem,
    strategy: new CompositeMergeStrategy([new SimpleMergeStrategy(), new PreventMergeOnEmitStrategy()]),
  });

  return {
    merge: mergeSystem,

    emit: new EmitSystem({ ...emitting, producers: [new OnTapEmitProducer()], validators }),
    emitAuto: new EmitAutoSystem({
      ...emitting,
      strategies: {
        ...emitting.strategies,
        [MergeEmitTypes.NeighborEmptyCell]: new NeighborEmptyCellEmitTargetStrategy({
          dirs: NeighborRetriever.DIRECTION_8,
        }),
      },
      validators,
      triggerStates: [
        EntitySystem.STATE_CREATE_ENTITY,
        DestroySystem.STATE_DESTROY,
        DragSystem.STATE_DROP,
        UnlockByTimerSystem.STATE_UNLOCK_BY_TIMER_EXPIRED,
        UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE,
        UnlockByChargePartRestoreSystem.STATE_UNLOCK_BY_CHARGE_PART_RESTORE,
      ],
    }),
    emitOnRemove: new EmitOnRemoveSystem(emitting),
    emitOnMerge: new EmitOnMergeSystem(emitting),
    emitWithProbabilityOnMerge: new EmitWithProbabilityOnMergeSystem({
      ...emitting,
      validators: [new ProbabilityEmitValidator({ random: new Random() })],
    }),
    onEmitReduceResource: new OnEmitReduceResourceSystem({
      world,
      resourceAdapter: purse(new ReduceResourcePayloadGetter({ world })),
      // Items that a merge emits are free.
      excludedTriggers: ['emitOnMerge', 'emitWithProbabilityOnMerge'],
    }),

    charge: new ChargeSystem({
      world,
      handlers: [
        new SpendChargePartOnEmiteChargeHandler({ triggers: ['emitOnTap', 'emitAuto'] }),
        new UpdateUnlockResourceOnEmitChargeHandler({ lockTypes: [MergeLockTypes.LockByChargeSpend] }),
      ],
    }),
    chargeRestoreOnReset: new ChargeRestoreOnResetSystem({
      world,
      limits,
      triggerStates: [LoadSystem.STATE],
    }),
    chargeRestoreOnTimerExpired: new ChargeRestoreOnTimerExpiredSystem({ world, limits }),
    chargeRestoreOnUnlockByResource: new ChargeRestoreOnUnlockByResourceSystem({ world, limits }),
    timer: new TimerSystem({ world, handlers: [new UpdateUnlockResourceChargeTimerHandler()] }),
    completeTimer: new CompleteTimerSystem({ world }),

    lock: new LockSystem(locking),
    lockOnCompleteEntityTask: new LockOnCompleteEntityTaskSystem({ ...locking, lockFactory }),
    // Without lock rules: the item type says what the lock acts on.
    lockOnEmit: new LockOnEmitSystem({ world, lockFactory }),
    lockOnChargeSpend: new LockOnChargeSpendSystem({ ...locking, lockFactory }),
    lockOnActivate: new LockOnActivateSystem({ ...locking, lockFactory }),
    unlockByTimer: new UnlockByTimerSystem(locking),
    unlockByChargePartRestore: new UnlockByChargePartRestoreSystem(locking),
    unlockByResource: new UnlockByResourceSystem({
      ...locking,
      resourceAdapter: purse(new UnlockByResourcePayloadGetter({ world })),
    }),
    unlockByResourceAmount: new UnlockByResourceAmountSystem({ ...locking, resourceAdapter }),

    activationEntity: new ActivationEntitySystem({
      world,
      policy: new UniqueActivationEntityPolicy({
        world,
        states: [
          ActivationEntitySystem.STATE_ACTIVATION,
          EntitySystem.STATE_PERMANENT_CREATE_ENTITY,
          RemoveSystem.STATE,
          DestroySystem.STATE_DESTROY,
        ],
      }),
    }),
    selectEntityProbability: new SelectEntityProbabilitySystem({ world }),
    selectEntityProbabilityOnTap: new SelectEntityProbabilityOnTapSystem({ world }),
    updateSelectableEntityProbability: new UpdateSelectableEntityProbabilitySystem({ world }),
    onCreateUpdateEntityProbability: new OnCreateUpdateEntityProbabilitySystem({ world }),

    removeOnMergeNeighbor: new RemoveOnMergeNeighborSystem({ world }),
    removeOnUnlockNeighbor: new RemoveOnUnlockNeighborSystem({
      world,
      states: [UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE],
    }),
    removeOnEmit: new RemoveOnEmitSystem({ world }),
    removeOnUnlock: new RemoveOnUnlockSystem({ world }),
    removeOnChargeSpend: new RemoveOnChargeSpendSystem({ world }),
    removeByTimerExpired: new RemoveByTimerExpiredSystem({ world }),
    removeOnTap: new RemoveOnTapSystem({ world }),
    removeOnActivate: new RemoveOnActivateSystem({ world }),
    removeOnResourceAmount: new RemoveOnResourceAmountSystem({ world, resourceAdapter }),
    destroy: new DestroySystem({ world }),

    onTapCollectResource: new OnTapCollectResourceSystem({
      world,
      resourceAdapter: purse(from('merge_field')),
    }),
    sale: new SaleSystem({
      world,
      resourceAdapter: purse(from('sale_item')),
      resetStates: [
        SelectionSystem.STATE_SELECTION,
        EntityPoolSystem.STATE_POP_ENTITY,
        InventorySystem.STATE_GET_ITEM,
      ],
    }),
    resetSaleOrder: new ResetSaleOrderSystem({
      world,
      states: [DragSystem.STATE_DROP, DestroySystem.STATE_DESTROY],
    }),
    undoSaleOnTap: new UndoSaleOnTapSystem({ world }),
    inventory: new InventorySystem({
      world,
      entitySystem,
      inventoryAdapter,
      inventoryStrategy: new MergeInventoryStrategy(mergeSystem),
    }),
    entityPool: new EntityPoolSystem({ world, entitySystem, entityPool }),

    popUpMessage: new PopUpMessageSystem({
      world,
      producers: [
        new PopEntityPopUpMessageProducer(fullAt('storage')),
        new StatePopUpMessageProducer({
          state: InventorySystem.STATE_NO_EMPTY_CELL,
          ...fullAt('inventory'),
        }),
        new ValidateErrorPopUpMessageProducer(fullAt('field')),
        new TapLockPopUpMessageProducer({
          messages: [
            onItem(MergeLockTypes.LockByChargeSpend, PopUpMessageLabel.ChargingGenerator),
            onItem(MergeLockTypes.Timer, PopUpMessageLabel.Wait),
            onItem(MergeLockTypes.DelayTimer, PopUpMessageLabel.Wait),
          ],
        }),
      ],
    }),
  };
}
