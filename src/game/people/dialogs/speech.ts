import { colour } from '#content/palette';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { TypableTextComponent } from '#framework/ui/dialogs/TypableTextComponent';

/** The side of the text on which the speaker is. */
export type Side = 'left' | 'right';

export const SHEET_WIDTH = 478;
const PADDING = 28;
const TEXT_WIDTH = SHEET_WIDTH - 2 * PADDING;
const letters = { fontSize: 32, lineHeight: 40, horizontalAlign: 'left', verticalAlign: 'top' } as const;

const words = (name: string, fields: Partial<Node>, overflow: Label['overflow']): Node =>
  tree(
    name,
    { width: TEXT_WIDTH, anchorX: 0, anchorY: 1, color: colour('ink'), ...fields },
    aligned({ left: PADDING, top: PADDING - 4 }),
    has(Label, { ...letters, overflow }),
  );

/** Builds a sheet for a text that is typed. From the first letter on, it is as high as the whole text needs. */
export function speech(side: Side, fields: Partial<Node> = {}): Node {
  const measure = words('measure', { opacity: 0 }, 'resizeHeight');
  const text = words('text', {}, 'clamp');
  text.addComponent(TypableTextComponent, {
    measurer: measure.need(Label),
    typeDelay: 0.02,
    skipTypeStepMultiplier: 0,
  });
  const tail = picture('people/talk/tail', { scaleX: side === 'left' ? 1 : -1 });
  const sheet = picture('people/talk/sheet', { width: SHEET_WIDTH, ...fields }, measure, text, tail);
  measure.on('size', () => {
    text.height = measure.height;
    sheet.height = measure.height + 2 * PADDING;
  });
  sheet.on('size', () => {
    const middle = (0.5 - sheet.anchorY) * sheet.height;
    tail.position = {
      x: (side === 'left' ? -1 : 1) * (SHEET_WIDTH / 2 + 9),
      y: middle + Math.min(14, sheet.height / 2 - 50),
    };
  });
  return sheet;
}
