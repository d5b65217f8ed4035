import type { PlainRecord } from '#core/data/records';
import type { Task, TaskId } from '../Task';
import { toIds } from './BaseTaskCollection';
import { FilterTaskCollection } from './FilterTaskCollection';

/** Orders of the story. Each is offered until it is completed, and never again. */
export class MetaTaskCollection extends FilterTaskCollection {
  #completed: TaskId[] = [];

  override get isEmpty(): boolean {
    return this.waiting.length === 0 && this.offer.size === 0;
  }

  override serialize(): object {
    return { completed: [...this.#completed], completedCount: this.completedCount };
  }

  protected override get boardTypes(): string[] {
    return (this.entityResolver?.findByComponent(this.entityFilter) ?? []).map(({ type }) => type);
  }

  protected override load(): void {
    this.waiting = this.registry.getTasks(this.query).filter(({ id }) => !this.#completed.includes(id));
  }

  protected override onComplete(task: Task): void {
    this.#completed.push(task.id);
  }

  protected override restore(saved: PlainRecord): void {
    super.restore({ completedCount: saved.completedCount });
    this.#completed = toIds(saved.completed);
  }
}
