import { Signal } from '#core/collections/Signal';
import { later } from '#core/time/later';
import type { AdventureTask } from './AdventureTask';
import type { TaskConfig } from './TaskConfig';

/** Milliseconds until tasks that did not come are asked for again. */
const PAUSE = 10_000;

/**
 * Tasks that the player is offered, and how far they have come. All that a task changes here changes in one turn, so
 * that it is stored together with its price and its rewards.
 */
export abstract class BaseTaskCollection<Tasks> {
  /** The tasks have come. With whether the player has made progress by that. */
  readonly onOpen = new Signal<[hasProgressed: boolean]>();
  #stopWaiting = () => {};

  constructor(protected readonly taskConfig: Pick<TaskConfig<Tasks>, 'get' | 'load'>) {}

  /** Takes up what `serialize` once returned; with nothing, the player begins anew. The tasks come with `open`. */
  abstract parse(saved?: unknown): void;

  abstract serialize(): object;

  abstract getTasks(): readonly AdventureTask[];

  /** Whether the task was offered; it is done then. */
  abstract execute(task: AdventureTask): boolean;

  abstract startTask(): void;

  hasTask(task: AdventureTask): boolean {
    return this.getTasks().includes(task);
  }

  /** Whether the last change brought a task. */
  isAddedNewTask(): boolean {
    return false;
  }

  /** Brings the tasks. The promise holds for the first try; if they don't come by then, they come later. */
  async open(): Promise<void> {
    this.release();
    const key = this.taskKey;
    try {
      await this.taskConfig.load(key);
    } catch (error) {
      console.warn('The tasks of the house come later:', error);
      this.#stopWaiting = later(() => void this.open(), PAUSE);
      return;
    }
    if (key === this.taskKey) this.onOpen.trigger(this.onLoad());
  }

  release(): void {
    this.#stopWaiting();
  }

  /** Where the configuration has the tasks. */
  protected abstract get taskKey(): number;

  /** Says whether the player has made progress by that. */
  protected abstract onLoad(): boolean;
}
