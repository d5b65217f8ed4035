import { TapSystem } from '#board/input/TapSystem';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { ResourceAdapter } from '#board/systems/ResourceAdapter';
import { type Said, TestBoard, type TestBoardOptions } from '#board/testing/TestBoard';
import { boardPipeline } from '#game/merge/assembly/boardPipeline';
import { createItemSystems } from '#game/merge/assembly/itemSystems';
import { time } from '#system/time';

/** Stores the player's resources in a record. */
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
}

/** A test board on which all systems for items run, in the same order as in the game. */
export class RuleBoard extends TestBoard {
  readonly purse: Purse;
  readonly #systems: ReturnType<typeof createItemSystems>;

  constructor(picture: string, { purse, ...options }: RuleBoardOptions = {}) {
    super(picture, options);
    this.purse = new Purse(purse);
    this.#systems = createItemSystems({
      world: this.world,
      entitySystem: this.entitySystem,
      purse: () => this.purse,
      inventoryAdapter: { addItem: () => false, getItem: () => null },
      entityPool: { pop: () => null },
    });
  }

  /** Runs the systems for the present requests. */
  play(): Said {
    return this.run(...boardPipeline({ ...this.#systems, tap: new TapSystem(this) }));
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

  /** Moves the clock forward, and updates the timers once. */
  wait(seconds: number): Said {
    time.setNow(time.now() + seconds * 1000);
    this.#systems.timer.tick();
    return this.play();
  }
}
