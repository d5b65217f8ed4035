import type { Node } from '#engine/nodes/Node';
import { column } from '#game/kit/pieces/layouts';

/** The place for the widget of an event. It is hidden while it is empty. */
export function eventPlace(name: string): Node {
  const node = column({ name, gap: 0, active: false });
  node.on('child-added', () => (node.active = true));
  node.on('child-removed', () => (node.active = node.children.length > 0));
  return node;
}
