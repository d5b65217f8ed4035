import type { Node } from '#engine/nodes/Node';
import type { Tag } from '#engine/runs/Run';
import type { Animation } from '../../animations/Animation';
import { GroupAnimation } from '../../animations/CompositeAnimation';
import { DummyAnimation } from '../../animations/DummyAnimation';
import { TweenAnimation } from './NodeAnimation';

/** Lets the board go on as soon as the animation has started; the view of its item stays until it is over. */
export const unawaited = (animation: Animation): Animation =>
  new GroupAnimation([new DummyAnimation(), animation], true);

/** The tag of the hint that lets two items lean towards each other. */
export const LEANING: Tag = 4342;

/** What moves an item from place to place. */
const MOVING: readonly Tag[] = [TweenAnimation.TAG, LEANING];

/**
 * Ends what the item does, by tags, and shows it whole: from now on another hand moves it. An empty list ends all that
 * it does.
 */
export function arrest(node: Node, tags = MOVING): void {
  for (const tag of tags.length > 0 ? tags : [undefined]) {
    if (node.countRuns(tag) === 0) continue;
    while (node.countRuns(tag) > 0) node.stopRuns(tag);
    node.scale = 1;
    node.opacity = 255;
  }
}
