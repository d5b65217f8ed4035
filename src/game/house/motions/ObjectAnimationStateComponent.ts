import type { ObjectAnimation } from '#content/maps/MapDocuments';
import { lookOf } from '../states/stateBuilders';
import { StateComponent } from '../states/StateComponent';

/**
 * For prefabs that contain the looks of an object: shows and hides one look with the same motions as other objects of
 * the map.
 */
export class ObjectAnimationStateComponent extends StateComponent {
  stateEnter: ObjectAnimation = 'Visibility';
  stateExit: ObjectAnimation = 'Visibility';
  #look: StateComponent | null = null;

  override initState = (animate = true): Promise<void> => this.#made().initState(animate);
  override resetState = (animate = true): Promise<void> => this.#made().resetState(animate);
  override enterState = (animate = true): Promise<void> => this.#made().enterState(animate);
  override exitState = (animate = true): Promise<void> => this.#made().exitState(animate);

  /** Created at the first use, since the node of a later look has never been active before that. */
  #made(): StateComponent {
    const { node, stateEnter: onStateEnter, stateExit: onStateExit } = this;
    const { width, height } = node;
    return (this.#look ??= lookOf(node, { width, height, properties: { onStateEnter, onStateExit } }));
  }
}
