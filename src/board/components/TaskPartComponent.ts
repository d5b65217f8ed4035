import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    taskPart: TaskPartComponent;
  }
}

/** The entity can be handed in. The component knows whether orders or deliveries ask for it. */
export class TaskPartComponent extends Component {
  static readonly KEY = 'taskPart';
  static readonly DEFAULT_SOURCE_TASKS = 'tasks';

  readonly #wantedBy = new Set<string>();

  get type(): string {
    return this.entity?.type ?? '';
  }

  isActive(source: string = TaskPartComponent.DEFAULT_SOURCE_TASKS): boolean {
    return this.#wantedBy.has(source);
  }

  /** Returns whether this is a change for any of the sources, such as the orders or a type of delivery. */
  updateState(
    wanted: boolean,
    sources: readonly string[] = [TaskPartComponent.DEFAULT_SOURCE_TASKS],
  ): boolean {
    let isChanged = false;
    for (const source of sources) {
      if (this.#wantedBy.has(source) === wanted) continue;
      isChanged = true;
      if (wanted) this.#wantedBy.add(source);
      else this.#wantedBy.delete(source);
    }
    return isChanged;
  }
}
