import { isRecord } from '#core/data/records';
import { inBackground } from '#framework/inBackground';
import type { AdventureTask } from './AdventureTask';
import { BaseTaskCollection } from './BaseTaskCollection';
import type { TaskConfig } from './TaskConfig';

export interface MetaTaskCollectionOptions {
  readonly taskConfig: Pick<TaskConfig<readonly AdventureTask[]>, 'get' | 'load'>;
  readonly entities: { hasEntityByType(types: readonly string[]): boolean };
  /** The player needs one of these items on the board. */
  readonly entityTriggers: readonly string[];
  /** Whether the tasks that it depends on are done. */
  readonly isAvailable: (task: AdventureTask) => boolean;
}

/** The tasks of type "meta-entity", one after another. Each needs a piece from the board. */
export class MetaTaskCollection extends BaseTaskCollection<readonly AdventureTask[]> {
  readonly #options: MetaTaskCollectionOptions;
  #id = 1;
  #isStarted = false;
  #stories: readonly AdventureTask[] = [];

  constructor(options: MetaTaskCollectionOptions) {
    super(options.taskConfig);
    this.#options = options;
  }

  override parse(saved?: unknown): void {
    const { id, isStarted } = isRecord(saved) ? saved : {};
    this.#id = Math.max(1, Math.floor(Number(id)) || 1);
    this.#isStarted = isStarted === true;
  }

  override serialize() {
    return { id: this.#id, isStarted: this.isStarted() };
  }

  getCurrentTask(): AdventureTask | null {
    const task = this.#stories.find(({ id }) => id === this.#id);
    return task && this.#options.isAvailable(task) ? task : null;
  }

  override getTasks(): readonly AdventureTask[] {
    const { entities, entityTriggers } = this.#options;
    const task = this.getCurrentTask();
    return task && entities.hasEntityByType(entityTriggers) ? [task] : [];
  }

  /** Returns true even if none of the `entityTriggers` is on the board. */
  override hasTask(task: AdventureTask): boolean {
    return task === this.getCurrentTask();
  }

  override execute(task: AdventureTask): boolean {
    if (!this.hasTask(task)) return false;
    this.#id++;
    this.#isStarted = false;
    // The tasks are loaded already, but not the conversations of the next one.
    inBackground(this.open());
    return true;
  }

  override startTask(): void {
    this.#isStarted = true;
  }

  /** A task without a page for its beginning counts as started. */
  isStarted(): boolean {
    const task = this.getCurrentTask();
    return this.#isStarted || (task !== null && !task.scenarioStart);
  }

  protected override get taskKey(): number {
    return this.#id;
  }

  protected override onLoad(): boolean {
    this.#stories = this.taskConfig.get(this.#id) ?? [];
    return false;
  }
}
