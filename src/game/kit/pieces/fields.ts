import { colour } from '#content/palette';
import { EditBox } from '#engine/controls/EditBox';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { type Part, picture, tree } from '#engine/scenes/tree';
import { exchangePicture } from './pictures';
import { text, type Words } from './texts';

export interface FieldOptions extends Partial<Node> {
  /** The text at the beginning. */
  value?: string;
  maxLength?: number;
}

/** An input field of one line. Its rim is highlighted while the player types. */
export function field(placeholder: Words, options: FieldOptions = {}, ...parts: readonly Part[]): Node {
  const { value = '', maxLength = 20, width = 480, ...fields } = options;
  const line = { width: width - 60, height: 56 };
  const hint = text(placeholder, { ...line, size: 34, isQuiet: true, align: 'left' });
  const entry = tree('entry', { ...line, color: colour('ink') });
  const box = picture('windows/field-idle', { ...fields, width, height: 92 }, hint, entry, ...parts);
  const edit = entry.addComponent(EditBox, {
    string: value,
    fontSize: 34,
    maxLength,
    placeholderLabel: hint.need(Label),
  });
  edit.began.push(() => exchangePicture(box, 'windows/field-active'));
  edit.ended.push(() => exchangePicture(box, 'windows/field-idle'));
  return box;
}
