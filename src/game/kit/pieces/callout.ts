import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { has, picture } from '#engine/scenes/tree';
import { column, whenSized } from './layouts';

export interface CalloutOptions extends Partial<Node> {
  /** Distance of the tail from the middle of the lower edge. */
  tail?: number;
}

/** A speech bubble with a tail at its lower edge. */
export function callout({ tail = 0, ...fields }: CalloutOptions, ...content: readonly Node[]): Node {
  const inside = column({ gap: 16, y: 3 }, ...content);
  const tip = picture('windows/callout-tail', { x: tail, anchorY: 1 });
  const bubble = picture('windows/callout', fields, has(TouchBlocker), inside, tip);
  whenSized(inside, () => {
    bubble.setSize(inside.width + 56, inside.height + 60);
    tip.y = 14 - bubble.height / 2;
  });
  return bubble;
}
