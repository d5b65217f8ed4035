import { later } from '#core/time/later';
import type { World } from '../entities/World';
import { GameActionSystem } from '../systems/game-action/GameActionSystem';
import { PipelineProcessSystem } from '../systems/System';
import { Input } from './Input';
import type { HoldReset } from './ResetStateHandler';

export interface HoldInputSystemOptions {
  world: World;
  gameActionSystem: GameActionSystem;
  /** Seconds between the end of the animations and the next tap. The default is 0.2. */
  delay?: number;
  /** States that end a hold; see `resetHold`. */
  resetStates?: readonly HoldReset[];
}

/** Taps an item repeatedly while the player holds it: each time after the animations of the last tap have ended. */
export class HoldInputSystem extends PipelineProcessSystem {
  static readonly Events = { Input: 'input' } as const;

  readonly #options: HoldInputSystemOptions;
  #cancelRepeat = () => {};

  constructor(options: HoldInputSystemOptions) {
    super(options);
    this.#options = options;
  }

  override process(): boolean {
    this.#endHold();
    return false;
  }

  override postProcess(): void {
    this.#endHold();
    const { gameActionSystem, delay = 0 } = this.#options;
    // Cancel the tap that an earlier run has scheduled: the hold may be over, and every run starts the delay again.
    gameActionSystem.events.remove(GameActionSystem.EVENT_END, null, this);
    this.#cancelRepeat();
    const data = this.world.getComponent('holdInput')?.input.data;
    if (!data) return;
    const repeat = () => {
      // A tap on a locked item only shows a message, which need not be repeated.
      if (data.entity?.hasEnabledComponent('lock')) this.world.removeComponent('holdInput');
      this.events.announce(HoldInputSystem.Events.Input, new Input({ type: Input.TYPE_RAW, data }));
    };
    const schedule = () => {
      this.#cancelRepeat = later(repeat, (delay > 0 ? delay : 0.2) * 1000);
    };
    gameActionSystem.events.once(GameActionSystem.EVENT_END, schedule, this);
  }

  #endHold(): void {
    const { world } = this;
    const held = world.getComponent('holdInput')?.input.data.entity;
    if (held && this.#options.resetStates?.some((isOver) => isOver(held, world)))
      world.removeComponent('holdInput');
  }
}
