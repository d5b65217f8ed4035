import { time } from '#system/time';
import { TapSystem } from '../input/TapSystem';
import { NeighborRetriever } from '../retrievers/NeighborRetriever';
import { UniqueActivationEntityPolicy } from '../systems/activation-system/ActivationEntityPolicy';
import { ActivationEntitySystem } from '../systems/activation-system/ActivationEntitySystem';
import { ChargeRestoreOnResetSystem } from '../systems/charge-system/ChargeRestoreOnResetSystem';
import { ChargeRestoreOnTimerExpiredSystem } from '../systems/charge-system/ChargeRestoreOnTimerExpiredSystem';
import { ChargeRestoreOnUnlockByResourceSystem } from '../systems/charge-system/ChargeRestoreOnUnlockByResourceSystem';
import { ChargeSystem } from '../systems/charge-system/ChargeSystem';
import { SpendChargePartOnEmiteChargeHandler } from '../systems/charge-system/SpendChargePartOnEmiteChargeHandler';
import { UpdateUnlockResourceOnEmitChargeHandler } from '../systems/charge-system/UpdateUnlockResourceOnEmitChargeHandler';
import { DestroySystem } from '../systems/DestroySystem';
import { ChargeEmitValidator } from '../systems/emit-system/ChargeEmitValidator';
import { EmitAutoSystem } from '../systems/emit-system/EmitAutoSystem';
import { EmitOnRemoveSystem } from '../systems/emit-system/EmitOnRemoveSystem';
import { OnTapEmitProducer } from '../systems/emit-system/EmitProducer';
import { EmitSystem } from '../systems/emit-system/EmitSystem';
import {
  EmptyCellEmitTargetStrategy,
  NeighborEmptyCellEmitTargetStrategy,
} from '../systems/emit-system/EmitTargetStrategy';
import { ResourceEmitValidator } from '../systems/emit-system/ResourceEmitValidator';
import { EntitySystem } from '../systems/EntitySystem';
import {
  ChargeSpendLockCreator,
  EntityLockFactory,
  TimerLockCreator,
} from '../systems/lock-system/EntityLockFactory';
import { LockOnActivateSystem } from '../systems/lock-system/LockOnActivateSystem';
import { LockOnChargeSpendSystem } from '../systems/lock-system/LockOnChargeSpendSystem';
import { LockSystem, type LockSystemOptions } from '../systems/lock-system/LockSystem';
import { UnlockByChargePartRestoreSystem } from '../systems/lock-system/UnlockByChargePartRestoreSystem';
import { UnlockByResourceSystem } from '../systems/lock-system/UnlockByResourceSystem';
import { UnlockByTimerSystem } from '../systems/lock-system/UnlockByTimerSystem';
import { LoadSystem } from '../systems/load/LoadSystem';
import { RemoveByTimerExpiredSystem } from '../systems/remove-system/RemoveByTimerExpiredSystem';
import { RemoveOnActivateSystem } from '../systems/remove-system/RemoveOnActivateSystem';
import { RemoveOnChargeSpendSystem } from '../systems/remove-system/RemoveOnChargeSpendSystem';
import { RemoveOnEmitSystem } from '../systems/remove-system/RemoveOnEmitSystem';
import { RemoveOnTapSystem } from '../systems/remove-system/RemoveOnTapSystem';
import { RemoveOnUnlockNeighborSystem } from '../systems/remove-system/RemoveOnUnlockNeighborSystem';
import { RemoveOnUnlockSystem } from '../systems/remove-system/RemoveOnUnlockSystem';
import { RemoveSystem } from '../systems/RemoveSystem';
import { ResourceAdapter } from '../systems/ResourceAdapter';
import { OnTapCollectResourceSystem } from '../systems/resource-system/CollectResourceSystem';
import { OnEmitReduceResourceSystem } from '../systems/resource-system/ReduceResourceSystem';
import type { PipelineProcessSystem } from '../systems/System';
import { TimerSystem } from '../systems/timer-system/TimerSystem';
import { UpdateUnlockResourceChargeTimerHandler } from '../systems/timer-system/UpdateUnlockResourceChargeTimerHandler';
import { type Said, TestBoard, type TestBoardOptions } from './TestBoard';

/** A purse for tests. */
export class Purse extends ResourceAdapter {
  constructor(readonly amounts: Record<string, number> = {}) {
    super();
  }

  override get(type: string): number {
    return this.amounts[type] ?? 0;
  }

  override add(type: string, amount: number): boolean {
    this.amounts[type] = this.get(type) + amount;
    return true;
  }

  override substract(type: string, amount: number): boolean {
    return this.add(type, -amount);
  }
}

export interface RuleBoardOptions extends TestBoardOptions {
  purse?: Record<string, number>;
  /** By lock type; a lock of another type describes itself. */
  lockTable?: LockSystemOptions['lockTable'];
}

/** A board on which generators, locks, timers and removals play together, in the order of the real game. */
export class RuleBoard extends TestBoard {
  readonly purse: Purse;
  readonly #rules: readonly PipelineProcessSystem[];
  readonly #timers: TimerSystem;

  constructor(picture: string, { purse = {}, lockTable, ...options }: RuleBoardOptions = {}) {
    super(picture, options);
    const { world, entitySystem } = this;
    const resourceAdapter = (this.purse = new Purse(purse));
    const lockFactory = new EntityLockFactory({
      creators: { lockByTimer: new TimerLockCreator(), lockByChargeSpend: new ChargeSpendLockCreator() },
    });
    const emitting = {
      world,
      entitySystem,
      strategies: {
        emptyCell: new EmptyCellEmitTargetStrategy(),
        neighborEmptyCell: new NeighborEmptyCellEmitTargetStrategy({ dirs: NeighborRetriever.DIRECTION_8 }),
      },
    };
    const validators = [new ResourceEmitValidator({ resourceAdapter }), new ChargeEmitValidator()];
    const limits = ['lockOnChargeSpend'] as const;
    const locks = new LockSystem({ world, lockTable });
    const activation = new ActivationEntitySystem({
      world,
      policy: new UniqueActivationEntityPolicy({
        world,
        states: [ActivationEntitySystem.STATE_ACTIVATION, RemoveSystem.STATE],
      }),
    });
    this.#timers = new TimerSystem({ world, handlers: [new UpdateUnlockResourceChargeTimerHandler()] });
    this.#rules = [
      new UnlockByResourceSystem({ world, lockTable, resourceAdapter }),
      new UnlockByTimerSystem({ world, lockTable }),
      new TapSystem({ world }),
      new RemoveOnUnlockNeighborSystem({ world, states: [UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE] }),
      locks,
      new ChargeRestoreOnResetSystem({ world, limits, triggerStates: [LoadSystem.STATE] }),
      new ChargeRestoreOnTimerExpiredSystem({ world, limits }),
      new ChargeRestoreOnUnlockByResourceSystem({ world, limits }),
      new UnlockByChargePartRestoreSystem({ world, lockTable }),
      new RemoveOnTapSystem({ world }),
      new EmitSystem({ ...emitting, validators, producers: [new OnTapEmitProducer()] }),
      new EmitAutoSystem({
        ...emitting,
        validators,
        triggerStates: [
          EntitySystem.STATE_CREATE_ENTITY,
          DestroySystem.STATE_DESTROY,
          UnlockByChargePartRestoreSystem.STATE_UNLOCK_BY_CHARGE_PART_RESTORE,
        ],
      }),
      new ChargeSystem({
        world,
        handlers: [
          new SpendChargePartOnEmiteChargeHandler({ triggers: ['emitOnTap', 'emitAuto'] }),
          new UpdateUnlockResourceOnEmitChargeHandler({ lockTypes: ['lockByChargeSpend'] }),
        ],
      }),
      new OnEmitReduceResourceSystem({ world, resourceAdapter }),
      new RemoveByTimerExpiredSystem({ world }),
      new OnTapCollectResourceSystem({ world, resourceAdapter }),
      new RemoveOnChargeSpendSystem({ world }),
      new RemoveOnUnlockSystem({ world }),
      new RemoveOnEmitSystem({ world }),
      activation,
      new LockOnActivateSystem({ world, lockTable, lockFactory }),
      new RemoveOnActivateSystem({ world }),
      new EmitOnRemoveSystem(emitting),
      locks,
      new LockOnChargeSpendSystem({ world, lockTable, lockFactory }),
      activation,
    ];
  }

  /** Answers the requests that stand on the world. */
  play(): Said {
    return this.run(...this.#rules);
  }

  tap(row: number, col: number): Said {
    this.world.setState(TapSystem.STATE_DO_TAP, { cell: this.cell(row, col) });
    return this.play();
  }

  activate(row: number, col: number): Said {
    this.world.setState(ActivationEntitySystem.STATE_DO_ACTIVATION, this.spot(row, col));
    return this.play();
  }

  pay(row: number, col: number): Said {
    this.world.setState(UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE, this.spot(row, col));
    return this.play();
  }

  /** Lets the time pass, and the board notice it once. */
  wait(seconds: number): Said {
    time.setNow(time.now() + seconds * 1000);
    this.#timers.tick();
    return this.play();
  }
}
