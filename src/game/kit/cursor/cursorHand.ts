import { asset } from '#engine/assets/bundles';
import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { SpineCursorComponent } from '#framework/ui/cursor/SpineCursorComponent';

/** A hand whose fingertip is the node's place. It holds and drags, or taps if its state is "tap". */
export function cursorHand(fields: Partial<Node> = {}): Node {
  const node = tree('cursor', fields);
  const spine = node.addComponent(Skeleton, { data: asset('resources/common/cursor', 'skeleton') });
  const cursor = node.addComponent(SpineCursorComponent, { spine, defaultState: 'default' });
  cursor.setDefaultState();
  return node;
}
