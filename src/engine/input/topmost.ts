import { ShapeMask } from '../drawing/ShapeMask';
import { fromScreen, stage } from '../drawing/stage';
import type { Vec2 } from '../geometry';
import type { Node } from '../nodes/Node';
import { hears } from './NodeEvent';

/** The topmost node at a screen position that has a listener, in either phase, for one of the event types. */
export function topmost(point: Vec2, types: readonly string[]): Node | null {
  for (const node of stage.fromTop())
    if (listens(node, types) && hears(node) && covers(node, point) && !isMasked(node, point)) return node;
  return null;
}

const listens = (node: Node, types: readonly string[]) =>
  types.some((type) => node.listeners(true)?.has(type) || node.listeners(false)?.has(type));

/** Whether a screen position is within the node's rectangle. */
export function covers(node: Node, point: Vec2): boolean {
  const { width, height, anchorX, anchorY } = node;
  const { x, y } = fromScreen(node, point);
  const [right, up] = [x + anchorX * width, y + anchorY * height];
  return right >= 0 && right <= width && up >= 0 && up <= height;
}

function isMasked(node: Node, point: Vec2): boolean {
  for (let at: Node | null = node; at; at = at.parent) {
    for (const mask of at.getComponents(ShapeMask)) if (mask.hides(fromScreen(at, point))) return true;
    // A node of a group is drawn in a layer of its own, where the masks of its ancestors do not apply.
    if (at.view.parentRenderLayer) return false;
  }
  return false;
}
