import type { ObjectAnimation } from '../AnimationConfig';
import { lookOf } from '../states/stateBuilders';
import { StateComponent } from '../states/StateComponent';

/** For prefabs that carry the looks of an object: lets one of them come and go like any other thing of the map. */
export class ObjectAnimationStateComponent extends StateComponent {
  stateEnter: ObjectAnimation = 'Visibility';
  stateExit: ObjectAnimation = 'Visibility';
  #look: StateComponent | null = null;

  override enterState = (animate = true): Promise<void> => this.#made().enterState(animate);
  override exitState = (animate = true): Promise<void> => this.#made().exitState(animate);

  /** Made at first use: the node of a later look has never been active. */
  #made(): StateComponent {
    const { node, stateEnter: onStateEnter, stateExit: onStateExit } = this;
    const { width, height } = node;
    return (this.#look ??= lookOf(node, { width, height, properties: { onStateEnter, onStateExit } }));
  }
}
