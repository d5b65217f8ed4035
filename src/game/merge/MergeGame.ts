import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import { Input } from '#board/input/Input';
import { InputSystem } from '#board/input/InputSystem';
import { Engine, type SystemKey } from '#board/systems/Engine';
import { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import { InactiveTimerSystem } from '#board/systems/merge-help-system/InactiveTimerSystem';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { PipelineSystem } from '#board/systems/PipelineSystem';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import { PipelineProcessSystem, type System } from '#board/systems/System';
import { TimerSystem } from '#board/systems/timer-system/TimerSystem';
import type { EventEmitter, EventId } from '#core/events/EventEmitter';

/** Says which entities the player may touch at the moment. */
export interface EntityValidator {
  validate(entity: Entity): boolean;
}

export interface MergeGameOptions {
  world: World;
  systems: readonly (readonly [key: SystemKey, system: System])[];
  /** In the order of their calls; a key that stands here twice is called at both places. */
  pipeline: readonly SystemKey[];
  /** Events that carry an input for the board, by the key of the system that emits them. */
  inputTrigers?: Readonly<Record<string, readonly EventId[]>>;
  entityValidator: EntityValidator;
  /** Hears of the events that are relayed. */
  pipelineSystemEmitter?: EventEmitter;
  /** By system key: its events, and the names under which they go on. */
  relaySystemEvents?: Readonly<Record<string, readonly (readonly [event: EventId, relayed: EventId])[]>>;
}

declare module '#core/di/Services' {
  interface Services {
    /** A new board for every visit. */
    MergeGame: MergeGame;
    MergeEventEmitter: EventEmitter;
  }
}

/** The board as the rest of the game sees it. It lives as long as the player stays at it. */
export class MergeGame extends Engine {
  readonly world: World;
  readonly #entityValidator: EntityValidator;
  readonly #byKey: ReadonlyMap<SystemKey, System>;

  constructor(options: MergeGameOptions) {
    super();
    const { world, systems, pipeline, inputTrigers = {}, entityValidator } = options;
    this.world = world;
    this.#entityValidator = entityValidator;
    this.#byKey = new Map(systems);
    for (const [, system] of systems) this.addSystem(system);
    this.addSystem(new PipelineSystem({ world, pipeline: pipeline.map((key) => this.#pipelineSystem(key)) }));
    for (const [key, events] of Object.entries(inputTrigers))
      for (const event of events) this.#byKey.get(key)?.events.on(event, this.input, this);
    this.#relay(options);
  }

  /** Starts from the given document, as far as the player has no board of their own. */
  load(state: Readonly<Record<string, unknown>>): void {
    const saved = this.getSystem(SyncStateSystem).load();
    this.getSystem(LoadSystem).load({ ...state, ...saved });
  }

  /** True when the board accepts the input. A forced one passes while animations keep the board locked. */
  input(input: Input, force = false, ignoreValidate = false): boolean {
    const { entity, cell } = input.data;
    if (!ignoreValidate && entity && !this.#entityValidator.validate(entity)) return false;
    // What stands in the cell is out of reach, but a drag must end somewhere.
    const occupant = cell?.getEntity();
    const isOutOfReach = occupant && !this.#entityValidator.validate(occupant);
    const allowed = isOutOfReach
      ? new Input({ type: input.type, data: { ...input.data, cell: undefined } })
      : input;
    const isAccepted = this.getSystem(InputSystem).process(allowed, force);
    if (isAccepted) this.#run();
    return isAccepted;
  }

  /** Lets the board react to all that was said to it; the promise holds until that has been shown. */
  process(): Promise<void> {
    return new Promise((resolve) => {
      this.getSystem(PipelineSystem).process();
      this.getSystem(GameActionSystem).events.once(GameActionSystem.EVENT_END, () => resolve());
    });
  }

  switchHelpSystem(on: boolean): void {
    this.world.setState(on ? MergeHelpSystem.STATE_HELP_ON : MergeHelpSystem.STATE_HELP_OFF, {});
    this.#run();
  }

  /** Whether everything that happened has been shown to its end. */
  isStandby(): boolean {
    return this.getSystem(GameActionSystem).isStandby();
  }

  /** To be called every second; true when something came of it. */
  tick(): boolean {
    const hasTimerChanged = this.getSystem(TimerSystem).tick();
    const isInactive = this.getSystem(InactiveTimerSystem).tick();
    const isChanged = hasTimerChanged || isInactive;
    if (isChanged) this.#run();
    return isChanged;
  }

  /** Nobody waits for this run, so nobody else would hear of its error. */
  #run(): void {
    try {
      this.getSystem(PipelineSystem).process();
    } catch (error) {
      console.error('The board failed:', error);
    }
  }

  #relay({ pipelineSystemEmitter: emitter, relaySystemEvents = {} }: MergeGameOptions): void {
    if (!emitter) return;
    for (const [key, pairs] of Object.entries(relaySystemEvents))
      for (const [event, relayed] of pairs)
        this.#byKey.get(key)?.events.on(event, (...args: unknown[]) => emitter.emit(relayed, ...args));
  }

  #pipelineSystem(key: SystemKey): PipelineProcessSystem {
    const system = this.#byKey.get(key);
    if (system instanceof PipelineProcessSystem) return system;
    throw new Error(`Not a system of a pipeline: ${String(key)}`);
  }
}
