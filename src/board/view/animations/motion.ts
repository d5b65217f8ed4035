import type { Node } from '#engine/nodes/Node';
import type { Tag } from '#engine/runs/Run';
import type { Animation } from '../../animations/Animation';
import { GroupAnimation } from '../../animations/CompositeAnimation';
import { DummyAnimation } from '../../animations/DummyAnimation';
import { TweenAnimation } from './NodeAnimation';

/**
 * Lets the board continue as soon as the animation has started. The view of the item is not destroyed before its end.
 */
export const unawaited = (animation: Animation): Animation =>
  new GroupAnimation([new DummyAnimation(), animation], true);

/** The tag of the hint in which two items move a little towards each other. */
export const LEANING: Tag = 4342;

/** The tags of all movements of an item. */
const MOVING: readonly Tag[] = [TweenAnimation.TAG, LEANING];

/**
 * Stops the motions of an item that have one of the tags, and makes it fully visible, before something else moves it.
 * An empty list stops all motions.
 */
export function arrest(node: Node, tags = MOVING): void {
  for (const tag of tags.length > 0 ? tags : [undefined]) {
    if (node.countRuns(tag) === 0) continue;
    while (node.countRuns(tag) > 0) node.stopRuns(tag);
    node.scale = 1;
    node.opacity = 255;
  }
}
