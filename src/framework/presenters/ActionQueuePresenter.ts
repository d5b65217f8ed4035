import type { EventSource } from '#core/events/EventSource';
import type { ActionManager } from '../actions/ActionManager';
import type { ICondition } from '../conditions/ICondition';
import { inBackground } from '../inBackground';
import type { Presenter } from './Presenter';

export interface ActionQueuePresenterOptions {
  readonly actionManager: Pick<ActionManager, 'run'>;
  /** Each time that the event comes, its action takes its place in the queue. */
  readonly actionEvents: readonly (readonly [event: EventSource, action: string])[];
  /** Asked before every action. */
  readonly queueCondition: ICondition;
  /** The condition may hold now. */
  readonly queueUpdateEvent: EventSource;
}

declare module './Presenters' {
  interface Presenters {
    ActionQueue: ActionQueuePresenter;
  }
}

/** Runs actions that must not come together, one at a time and only while nothing else wants the player's eye. */
export class ActionQueuePresenter implements Presenter {
  readonly #options: ActionQueuePresenterOptions;
  /** What each event does. */
  readonly #events: readonly (readonly [event: EventSource, handler: () => void])[];
  readonly #queue: string[] = [];
  #isRunning = false;

  constructor(options: ActionQueuePresenterOptions) {
    this.#options = options;
    this.#events = [
      ...options.actionEvents.map(([event, action]) => [event, () => this.add(action)] as const),
      [options.queueUpdateEvent, () => this.#run()],
    ];
  }

  async init(): Promise<void> {
    for (const [event, handler] of this.#events) event.on(handler, this);
  }

  add(action: string): void {
    this.#queue.push(action);
    this.#run();
  }

  /** What waits is forgotten, unless an action is on its way: the queue then goes on after it. */
  release(): void {
    for (const [event, handler] of this.#events) event.off(handler, this);
  }

  #run(): void {
    if (!this.#isRunning) inBackground(this.#runQueue());
  }

  /** An action that fails ends the run; those behind it wait for the next one. */
  async #runQueue(): Promise<void> {
    const { actionManager, queueCondition } = this.#options;
    this.#isRunning = true;
    try {
      while (this.#queue.length > 0 && queueCondition.check()) await actionManager.run(this.#queue.shift()!);
    } finally {
      this.#isRunning = false;
    }
  }
}
