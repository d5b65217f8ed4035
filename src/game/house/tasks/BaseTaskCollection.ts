import { Signal } from '#core/collections/Signal';
import { later } from '#core/time/later';
import type { AdventureTask } from './AdventureTask';
import type { TaskConfig } from './TaskConfig';

/** Milliseconds between two attempts to load the tasks. */
const PAUSE = 10_000;

/**
 * Tasks that are offered to the player, and the player's progress in them. A completed task makes all its changes here
 * without a pause, so that they are saved together with its price and its rewards.
 */
export abstract class BaseTaskCollection<Tasks> {
  /** Fires when the tasks have been loaded. */
  readonly onOpen = new Signal<[hasProgressed: boolean]>();
  #stopWaiting = () => {};

  constructor(protected readonly taskConfig: Pick<TaskConfig<Tasks>, 'get' | 'load'>) {}

  /** Restores what `serialize` returned, or the state of a new player. `open` loads the tasks afterwards. */
  abstract parse(saved?: unknown): void;

  abstract serialize(): object;

  abstract getTasks(): readonly AdventureTask[];

  /** Completes the task. Returns false if it was not offered. */
  abstract execute(task: AdventureTask): boolean;

  abstract startTask(): void;

  hasTask(task: AdventureTask): boolean {
    return this.getTasks().includes(task);
  }

  /** Whether the last change added a task. */
  isAddedNewTask(): boolean {
    return false;
  }

  /** Loads the tasks. The promise resolves after the first attempt. If that fails, more attempts follow. */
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

  /** The key under which the configuration has the tasks. */
  protected abstract get taskKey(): number;

  /** Called when the tasks have been loaded. Returns whether that has changed the player's progress. */
  protected abstract onLoad(): boolean;
}
