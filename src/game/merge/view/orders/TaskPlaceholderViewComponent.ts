import { Component } from '#engine/nodes/Component';
import { easings } from '#engine/runs/easings';
import { seq, set, to } from '#engine/runs/steps';

const { backIn, backOut } = easings;
const CHANGE = 'placeholder';
/** The duration in seconds. */
const DURATION = 0.3;

/** The note in the list of orders while there are none. */
export class TaskPlaceholderViewComponent extends Component {
  #isShown = false;

  override onLoad(): void {
    if (!this.#isShown) this.node.active = false;
  }

  /** Shows or hides the note. Without an animation, this happens at once. */
  toggle(isShown: boolean, isAnimated = true): void {
    const { node } = this;
    if (isShown === this.#isShown && isAnimated) return;
    this.#isShown = isShown;
    node.stopRuns(CHANGE);
    if (isShown) node.active = true;
    const end = isShown ? { scale: 1, opacity: 255 } : { scale: 0, opacity: 0 };
    if (isAnimated)
      node.run(seq(to(DURATION, end, isShown ? backOut : backIn), set({ active: isShown })), CHANGE);
    else Object.assign(node, end, { active: isShown });
  }
}
