import { isRecord } from '#core/data/records';
import { Shared } from '#engine/assets/Shared';
import type { DocumentLoader } from '#game/values/documents/JsonLoader';

/** One step of a page of the story. Its type decides what target and options mean. */
export interface TaskStep {
  readonly type: string;
  readonly target?: string;
  readonly options?: readonly string[];
}

/** A page of the story: groups of steps that play one after another. */
export interface TaskScenario {
  readonly steps: readonly (readonly TaskStep[])[];
}

export interface TaskConfigOptions<Tasks> {
  readonly task: DocumentLoader<Tasks>;
  /** Loads all scenarios, by name. */
  readonly scenario: DocumentLoader<unknown>;
  /** Loads titles and conversations. */
  readonly conversation: { load(key: number): Promise<void> };
}

/** Loads tasks with their scenarios and conversations, and keeps them. */
export class TaskConfig<Tasks> {
  readonly #options: TaskConfigOptions<Tasks>;
  readonly #loading = new Shared<Tasks>();
  readonly #tasks = new Map<number, Tasks>();
  #scenarios: unknown = null;

  constructor(options: TaskConfigOptions<Tasks>) {
    this.#options = options;
  }

  /** Rejects if something cannot be loaded. The next call tries again. */
  load(key: number): Promise<Tasks> {
    return this.#loading.get(String(key), async () => {
      const { task, scenario, conversation } = this.#options;
      const [tasks, scenarios] = await Promise.all([
        task.load(key),
        scenario.load(key),
        conversation.load(key),
      ]);
      this.#tasks.set(key, tasks);
      this.#scenarios = scenarios;
      return tasks;
    });
  }

  /** Returns `null` if the tasks are not loaded. */
  get(key: number): Tasks | null {
    return this.#tasks.get(key) ?? null;
  }

  /** Returns `null` if there is no scenario with this name. */
  getScenario(name: string): TaskScenario | null {
    const scenarios = this.#scenarios;
    return isRecord(scenarios) && Object.hasOwn(scenarios, name) ? (scenarios[name] as TaskScenario) : null;
  }
}
