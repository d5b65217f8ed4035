import { asset } from '#engine/assets/bundles';
import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { SpineCursorComponent } from '#framework/ui/cursor/SpineCursorComponent';

/** How far the hand reaches from its place. */
const REACH = 100;

/**
 * A hand that touches a little below the node's place, so that one sees what lies there. It holds and drags, or taps if
 * its state is "tap".
 */
export function cursorHand(fields: Partial<Node> = {}): Node {
  const hand = tree('hand');
  const spine = hand.addComponent(Skeleton, { data: asset('resources/common/cursor', 'skeleton') });
  const node = tree('cursor', fields, hand);
  const cursor = node.addComponent(SpineCursorComponent, { spine, defaultState: 'default', reach: REACH });
  cursor.setDefaultState();
  return node;
}
