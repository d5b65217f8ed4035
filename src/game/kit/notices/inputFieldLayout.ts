import { EditBox } from '#engine/controls/EditBox';
import type { Node } from '#engine/nodes/Node';
import { seq, to, wait } from '#engine/runs/steps';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import type { TextKey } from '#framework/i18n/TextKeys';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { field } from '../pieces/fields';
import { column } from '../pieces/layouts';
import { text } from '../pieces/texts';
import { CONTENT_WIDTH } from '../pieces/windowFrame';

export interface InputFieldOptions {
  /** The key of the message below an invalid text. */
  readonly error: TextKey;
}

export interface InputFieldContent {
  readonly value: string;
  /** The text in the empty field. */
  readonly placeholder: string;
}

export class InputFieldWindowLayoutComponent extends WindowLayoutComponent<InputFieldOptions> {
  edit!: EditBox;
  error!: Node;

  override initialize(options: Partial<InputFieldOptions> = {}): void {
    super.initialize(options);
    this.error.need(I18NLabel).setString(this.options.error ?? '');
  }

  /** Returns the entered text without spaces around it. */
  get value(): string {
    return this.edit.string.trim();
  }

  override setContent({ value, placeholder }: InputFieldContent): void {
    this.edit.string = value;
    if (this.edit.placeholderLabel) this.edit.placeholderLabel.string = placeholder;
  }

  showError(): void {
    if (this.error.opacity === 0)
      this.error.run(seq(to(0.2, { opacity: 255 }), wait(2), to(1, { opacity: 0 })), 'error');
  }
}

/** A layout with a text field of one line. */
export const inputFieldLayout = new ComponentPrefab('windows/layouts/inputField', () => {
  const entry = field('');
  const error = text({ key: '' }, { size: 28, width: CONTENT_WIDTH, height: 40, opacity: 0 });
  return column({ gap: 12 }, entry, error).addComponent(InputFieldWindowLayoutComponent, {
    edit: entry.findComponent(EditBox)!,
    error,
  });
});
