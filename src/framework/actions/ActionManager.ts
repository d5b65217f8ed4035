import type { CreateOptions, ObjectFactory } from '#core/di/ObjectFactory';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { EventObject } from '#core/events/EventObject';
import type { Action } from './Action';
import type { ActionCall, ActionName, Told } from './ActionNames';

export interface ActionFactory {
  create(name: string, args: readonly unknown[], options: CreateOptions): Action | null;
}

interface Replacement {
  readonly action: string;
  readonly once: boolean;
}

declare module '#core/di/Services' {
  interface Services {
    ActionManager: ActionManager;
    ActionFactory: ObjectFactory<Action>;
  }
}

/** Runs actions by name and announces them. They may overlap and nest. */
export class ActionManager extends EventObject {
  declare readonly events: EventEmitter<EventsOf<typeof ActionManager>>;
  /** An action starts while no other is running. */
  static readonly EVENT_BEGIN_ACTIONS = 'beginActions';
  /** Emitted with the name of the action, which waits for the listeners. */
  static readonly EVENT_BEFORE_ACTION = 'beforeAction';
  /** Emitted with the name of the action. The promise of `run` waits for the listeners. */
  static readonly EVENT_AFTER_ACTION = 'afterAction';
  /** Emitted with the name of the action and the error. */
  static readonly EVENT_ERROR_ACTION = 'errorAction';
  /** The last running action has ended. */
  static readonly EVENT_END_ACTIONS = 'endActions';

  readonly #factory: ActionFactory;
  readonly #replacements = new Map<string, Replacement>();
  readonly #running: string[] = [];
  #count = 0;

  constructor(factory: ActionFactory) {
    super();
    this.#factory = factory;
  }

  run<Name extends ActionName>(name: Name, ...[options]: Told<Name>): Promise<void> {
    return this.runInstance(this.#create(name, options), name);
  }

  /** Runs an action from a table. `told` overrides the options in the table. */
  call(call: ActionName | ActionCall, told: object = {}): Promise<void> {
    const { action, options } = typeof call === 'string' ? { action: call, options: {} } : call;
    return this.runInstance(this.#create(action, { ...options, ...told }), action);
  }

  /**
   * Runs an action by a name from a document, which the compiler cannot check. If there is no such action, the error
   * message contains `place`, where the name was written.
   */
  runNamed(name: string, place: string): Promise<void> {
    let action: Action;
    try {
      action = this.#create(name);
    } catch (error) {
      throw new Error(`${place} asks for an action that cannot be built: ${name}`, { cause: error });
    }
    return this.runInstance(action, name);
  }

  async runInstance(action: Action, name: string): Promise<void> {
    // Gives the caller time to add listeners.
    await Promise.resolve();
    this.#running.push(name);
    if (this.#count === 0) this.events.announce(ActionManager.EVENT_BEGIN_ACTIONS);
    this.#count++;
    try {
      try {
        await this.events.emit(ActionManager.EVENT_BEFORE_ACTION, name);
        await action.run();
      } finally {
        this.#running.splice(this.#running.indexOf(name), 1);
      }
      await this.events.emit(ActionManager.EVENT_AFTER_ACTION, name);
    } catch (error) {
      this.events.announce(ActionManager.EVENT_ERROR_ACTION, name, error);
      throw error;
    } finally {
      this.#count--;
      if (this.#count === 0) this.events.announce(ActionManager.EVENT_END_ACTIONS);
    }
  }

  /** Lets another action run under this name, from now on or only once. */
  replace(name: ActionName, replacement: ActionName, once = false): void {
    this.#replacements.set(name, { action: replacement, once });
  }

  /** The names of the runs in progress, in the order of their start. */
  getRunningActions(): string[] {
    return [...this.#running];
  }

  hasRunAction(): boolean {
    return this.#count > 0;
  }

  #create(name: string, options: object = {}): Action {
    const action = this.#factory.create(this.#replaced(name), [options], { merge: true, rawWrap: true });
    if (!action) throw new Error(`Not found action by key: ${name}`);
    return action;
  }

  #replaced(name: string): string {
    const replacement = this.#replacements.get(name);
    if (replacement?.once) this.#replacements.delete(name);
    return replacement?.action ?? name;
  }
}
