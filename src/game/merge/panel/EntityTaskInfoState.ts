import type { Entity } from '#board/entities/Entity';
import type { EntityInfoStateData, IEntityInfoState } from './EntityInfoState';
import { type EntityTaskInfoComponent, PartState } from './views';

export interface EntityTaskInfoStateOptions {
  /** Called to hand in a part that lies on the board. */
  readonly collect: (data: { readonly entity: Entity; readonly part: string }) => unknown;
  /** Called to explain where a part comes from. */
  readonly help: (part: string) => unknown;
}

/** Shows the items that a delivery still needs. */
export class EntityTaskInfoState implements IEntityInfoState<EntityTaskInfoComponent> {
  constructor(private readonly options: EntityTaskInfoStateOptions) {}

  readonly update = (view: EntityTaskInfoComponent, { cellEntity: entity }: EntityInfoStateData): boolean => {
    const delivery = entity?.getEnabledComponent('task');
    const task = delivery?.task;
    if (!entity || !task) return false;
    const { collect, help } = this.options;
    const parts = Object.entries(task.parts);

    view.partViews.forEach((partView, i) => {
      const [part, required] = parts[i] ?? [];
      partView.node.active = part !== undefined;
      if (part === undefined) return;
      const collected = task.state[part] ?? 0;
      partView.setItem(part);
      partView.setLabel(`${collected}/${required}`);
      if (collected === required) {
        partView.setState(PartState.Complete);
        partView.setOnClick(null);
      } else if (delivery.getAvailablePartCount(part) > 0) {
        partView.setState(PartState.Available);
        partView.setOnClick(() => collect({ entity, part }));
      } else {
        partView.setState(PartState.Active);
        partView.setOnClick(() => help(part));
      }
    });
    return true;
  };
}
