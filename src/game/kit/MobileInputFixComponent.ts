import type { EditBox } from '#engine/controls/EditBox';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { platform } from '#engine/platform';
import { screen } from '#engine/screen';

/** By how much the background reaches beyond the top of the screen. */
const EDGE = 10;

/**
 * Shows nothing of its node but a text field, at the top of the screen, while the player writes, because the phone's
 * keyboard covers the lower part.
 * @waiting for a text field low on the screen of the phone's app, where the keyboard covers it
 */
export class MobileInputFixComponent extends Component {
  editBox!: EditBox;
  /** The background of the field. */
  background!: Node;
  #restore = () => {};

  override onLoad(): void {
    this.editBox.began.push(() => (this.#restore = this.#begin()));
    this.editBox.ended.push(() => this.#restore());
  }

  /** Returns a function that undoes the changes. */
  #begin(): () => void {
    const { placeholderLabel } = this.editBox;
    const hint = placeholderLabel?.string ?? '';
    const lower = platform.native && platform.os !== 'windows' ? this.#lift() : () => {};
    if (placeholderLabel) placeholderLabel.string = '';
    return () => {
      if (placeholderLabel) placeholderLabel.string = hint;
      lower();
    };
  }

  #lift(): () => void {
    const { node: form, background } = this;
    const { node: field } = this.editBox;
    const above = form.parent!;
    const homes = [background, field].map(
      (part) => [part, part.parent!, part.siblingIndex, part.position] as const,
    );
    for (const [part] of homes) above.addChild(part);
    form.active = false;
    const { width, height } = screen.visible;
    const { x, y } = above.toLocal({ x: width / 2, y: height });
    field.position = { x, y: y - field.height / 2 };
    background.position = { x, y: field.y + EDGE / 2 };
    background.height += EDGE;
    return () => {
      form.active = true;
      for (const [part, parent, index, position] of homes) {
        parent.addChild(part, index);
        part.position = position;
      }
      background.height -= EDGE;
    };
  }
}
