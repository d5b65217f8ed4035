import type { EventSource } from '#core/events/EventSource';
import type { ActionManager } from '../actions/ActionManager';
import type { ReadyAction } from '../actions/ActionNames';
import type { ICondition } from '../conditions/ICondition';
import { inBackground } from '../inBackground';
import type { Presenter } from './Presenter';

export interface ActionQueuePresenterOptions {
  readonly actionManager: Pick<ActionManager, 'run'>;
  /** Each event adds its action to the queue. */
  readonly actionEvents: readonly (readonly [event: EventSource, action: ReadyAction])[];
  /** Checked before every action. */
  readonly queueCondition: ICondition;
  /** Fires when the condition may have changed. */
  readonly queueUpdateEvent: EventSource;
  /** The first action waits for this promise. If it rejects, the actions run nevertheless. */
  readonly prepare?: () => Promise<unknown>;
}

declare module './Presenters' {
  interface Presenters {
    ActionQueue: ActionQueuePresenter;
  }
}

/** Runs actions one at a time, and only while a condition holds, such as that no window is open. */
export class ActionQueuePresenter implements Presenter {
  readonly #options: ActionQueuePresenterOptions;
  /** The handler of each event. */
  readonly #events: readonly (readonly [event: EventSource, handler: () => void])[];
  readonly #queue: ReadyAction[] = [];
  #isRunning = false;
  #isOver = false;
  #prepared: Promise<unknown> | null = null;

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

  add(action: ReadyAction): void {
    this.#queue.push(action);
    this.#run();
  }

  /** Waiting actions are not run any more: they belong to the scene that is left. */
  release(): void {
    this.#isOver = true;
    for (const [event, handler] of this.#events) event.off(handler, this);
  }

  #run(): void {
    if (!this.#isRunning) inBackground(this.#runQueue());
  }

  /** An error ends the run. The remaining actions wait for the next run. */
  async #runQueue(): Promise<void> {
    const { actionManager, queueCondition, prepare } = this.#options;
    const isDue = () => !this.#isOver && this.#queue.length > 0 && queueCondition.check();
    this.#isRunning = true;
    try {
      if (prepare && isDue()) await (this.#prepared ??= prepare().catch(console.warn));
      while (isDue()) await actionManager.run(this.#queue.shift()!);
    } finally {
      this.#isRunning = false;
    }
  }
}
