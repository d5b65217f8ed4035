import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import { HoldInputSystem } from '#board/input/HoldInputSystem';
import { Input } from '#board/input/Input';
import { InputSystem } from '#board/input/InputSystem';
import { Engine } from '#board/systems/Engine';
import { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { InactiveTimerSystem } from '#board/systems/merge-help-system/InactiveTimerSystem';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { PipelineSystem } from '#board/systems/PipelineSystem';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import type { System } from '#board/systems/System';
import { TimerSystem } from '#board/systems/timer-system/TimerSystem';
import { Turns } from '#board/systems/Turns';
import type { EventEmitter } from '#core/events/EventEmitter';
import { Autosave } from '#framework/storage/Autosave';
import { MergePipelineSystemEvents } from './boardNames';

/** Decides which entities the player may touch at the moment. */
export interface EntityValidator {
  validate(entity: Entity): boolean;
}

export interface MergeGameOptions {
  world: World;
  systems: Iterable<System>;
  entityValidator: EntityValidator;
  /** Emits `MergePipelineSystemEvents`. */
  eventEmitter: EventEmitter;
  /** Announces that the player's progress is about to be stored, so that the board saves its part first. */
  autosave: Autosave;
}

declare module '#core/di/Services' {
  interface Services {
    MergeEventEmitter: EventEmitter;
  }
}

/**
 * The board, as the rest of the game uses it. A new one is created for each visit. Calls that listeners make during a
 * run wait, in their order, until the run has ended.
 */
export class MergeGame extends Engine {
  readonly world: World;
  readonly #entityValidator: EntityValidator;
  readonly #autosave: Autosave;
  readonly #turns = new Turns();

  constructor({ world, systems, entityValidator, eventEmitter, autosave }: MergeGameOptions) {
    super();
    this.world = world;
    this.#entityValidator = entityValidator;
    this.#autosave = autosave;
    autosave.on(Autosave.EVENT_SAVE, this.#save, this);
    for (const system of systems) this.addSystem(system);
    this.needSystem(HoldInputSystem).events.on(HoldInputSystem.Events.Input, this.input, this);
    this.needSystem(GameActionSystem).events.on(GameActionSystem.EVENT_SETTLED_END, () =>
      eventEmitter.announce(MergePipelineSystemEvents.ANIMATION_END),
    );
  }

  /** Loads the board. The saved parts of the player's board replace those of `state` with the same key. */
  load(state: Readonly<Record<string, unknown>>): void {
    const saved = this.needSystem(SyncStateSystem).load();
    this.needSystem(LoadSystem).load({ ...state, ...saved });
  }

  /** Ends the visit: saves the board, which must not be used afterwards. */
  leave(): void {
    this.#save();
    this.#autosave.remove(Autosave.EVENT_SAVE, this.#save, this);
  }

  /**
   * Returns whether the board accepts the input; one that has to wait counts as accepted. With `force`, the board
   * accepts it even while animations lock it.
   */
  input(input: Input, force = false, ignoreValidate = false): boolean {
    return this.#turns.take(() => this.#input(input, force, ignoreValidate), true);
  }

  #input(input: Input, force: boolean, ignoreValidate: boolean): boolean {
    const { entity, cell } = input.data;
    if (!ignoreValidate && entity && !this.#entityValidator.validate(entity)) return false;
    // If the item in the cell must not be touched, leave out the cell only: a drag that has started must still end.
    const occupant = cell?.getEntity();
    const isOutOfReach = occupant && !this.#entityValidator.validate(occupant);
    const allowed = isOutOfReach
      ? new Input({ type: input.type, data: { ...input.data, cell: undefined } })
      : input;
    const isAccepted = this.needSystem(InputSystem).process(allowed, force);
    if (isAccepted) this.#run();
    // The timer and the price of an item stand still in the inventory. Without this, it could be unlocked too cheaply.
    if (input.type === InventoryInputHandler.INPUT_TYPE_GET_ITEM) this.#tick();
    return isAccepted;
  }

  /** Runs the pipeline. The promise resolves when the animations of the run are over. */
  process(): Promise<void> {
    const run = async () => {
      this.needSystem(PipelineSystem).process();
      const { events } = this.needSystem(GameActionSystem);
      await new Promise((resolve) => events.once(GameActionSystem.EVENT_END, resolve));
    };
    return new Promise((resolve) => this.#turns.take(() => resolve(run())));
  }

  switchHelpSystem(on: boolean): void {
    this.#turns.take(() => {
      this.world.setState(on ? MergeHelpSystem.STATE_HELP_ON : MergeHelpSystem.STATE_HELP_OFF, {});
      this.#run();
    });
  }

  /** Whether all animations are over. */
  isStandby(): boolean {
    return this.needSystem(GameActionSystem).isStandby();
  }

  /** Advances the timers; to be called every second. Returns whether one of them has changed the board. */
  tick(): boolean {
    return this.#turns.take(() => this.#tick(), false);
  }

  #tick(): boolean {
    const hasTimerChanged = this.needSystem(TimerSystem).tick();
    const isInactive = this.needSystem(InactiveTimerSystem).tick();
    const isChanged = hasTimerChanged || isInactive;
    if (isChanged) this.#run();
    return isChanged;
  }

  /** Saves the board at once. Changes of charges and timers alone do not cause it to be saved. */
  #save(): void {
    this.needSystem(SyncStateSystem).save();
  }

  /** Runs the pipeline for callers that do not wait for it, and logs its errors. */
  #run(): void {
    try {
      this.needSystem(PipelineSystem).process();
    } catch (error) {
      console.error('The board failed:', error);
    }
  }
}
