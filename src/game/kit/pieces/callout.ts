import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { column, whenSized } from './layouts';

export interface CalloutOptions extends Partial<Node> {
  /** The horizontal distance of the bubble from its tail. */
  aside?: number;
}

/** A speech bubble. The tip of its tail is at the position of the node. */
export function callout({ aside = 0, ...fields }: CalloutOptions, ...content: readonly Node[]): Node {
  const inside = column({ gap: 16, y: 33, anchorY: 0 }, ...content);
  const bubble = picture(
    'windows/callout',
    { name: 'bubble', x: aside, y: 32, anchorY: 0 },
    has(TouchBlocker),
    inside,
  );
  whenSized(inside, () => bubble.setSize(inside.width + 56, inside.height + 60));
  return tree('callout', fields, bubble, picture('windows/callout-tail', { anchorY: 0 }));
}
