import type { EventEmitter } from '#core/events/EventEmitter';
import type { Presenter } from '#framework/presenters/Presenter';
import { type CompletedTask, TaskMetaModule } from '../../meta-game/house/TaskMetaModule';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    TaskScenario: TaskScenarioPresenter;
  }
}

/** What happens on the map after a task, one after another. The name is for messages to developers. */
export type TaskScenario = readonly (readonly [name: string, play: () => unknown])[];

export interface TaskScenarioPresenterOptions {
  /** Of the tasks. */
  readonly events: EventEmitter;
  readonly createScenario: (completed: CompletedTask) => TaskScenario;
}

/** Shows the player what a finished task has changed. The task counts as done when that is over, or the scene is left. */
export class TaskScenarioPresenter implements Presenter {
  readonly #options: TaskScenarioPresenterOptions;
  readonly #left: Promise<void>;
  #leave!: () => void;
  #isEnabled = true;

  constructor(options: TaskScenarioPresenterOptions) {
    this.#options = options;
    this.#left = new Promise((resolve) => (this.#leave = resolve));
  }

  async init(): Promise<void> {
    this.#options.events.on(TaskMetaModule.EVENT_COMPLETE_TASK, this.#show, this);
  }

  release(): void {
    this.#options.events.remove(TaskMetaModule.EVENT_COMPLETE_TASK, this.#show, this);
    this.#leave();
  }

  getEnable(): boolean {
    return this.#isEnabled;
  }

  setEnable(isEnabled: boolean): void {
    this.#isEnabled = isEnabled;
  }

  async #show(completed: CompletedTask): Promise<void> {
    const scenario = this.#options.createScenario(completed);
    if (this.#isEnabled) await Promise.race([play(scenario), this.#left]);
  }
}

/** One part that fails does not keep the next from playing: the player must get the screen back. */
async function play(scenario: TaskScenario): Promise<void> {
  for (const [name, part] of scenario)
    try {
      await part();
    } catch (error) {
      console.warn(`Failed after a task: ${name}`, error);
    }
}
