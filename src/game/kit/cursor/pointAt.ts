import type { Node } from '#engine/nodes/Node';
import type { CursorComponent } from '#framework/ui/cursor/CursorComponent';

/** The duration in seconds. */
const DURATION = 2;

/** Shows a tapping hand on a node for a moment. */
export function pointAt(cursor: CursorComponent, node: Node | null | undefined): void {
  if (!node) return;
  cursor.setInputTargets([node]);
  cursor.setMovePath([[node]]);
  cursor.setState('tap');
  cursor.show(true, DURATION);
}
