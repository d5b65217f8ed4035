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
  /** Keys of the texts in the empty field, and below one that is refused. */
  readonly placeholder: TextKey;
  readonly error: TextKey;
}

export class InputFieldWindowLayoutComponent extends WindowLayoutComponent<InputFieldOptions> {
  edit!: EditBox;
  error!: Node;

  override initialize(options: Partial<InputFieldOptions> = {}): void {
    super.initialize(options);
    const { placeholder = '', error = '' } = this.options;
    this.edit.placeholderLabel?.node.need(I18NLabel).setString(placeholder);
    this.error.need(I18NLabel).setString(error);
  }

  /** What is written there, without spaces around it. */
  get value(): string {
    return this.edit.string.trim();
  }

  override setContent({ value }: { readonly value: string }): void {
    this.edit.string = value;
  }

  showError(): void {
    if (this.error.opacity === 0)
      this.error.run(seq(to(0.2, { opacity: 255 }), wait(2), to(1, { opacity: 0 })), 'error');
  }
}

/** A field for one line. */
export const inputFieldLayout = new ComponentPrefab('windows/layouts/inputField', () => {
  const entry = field({ key: '' });
  const error = text({ key: '' }, { size: 28, width: CONTENT_WIDTH, height: 40, opacity: 0 });
  return column({ gap: 12 }, entry, error).addComponent(InputFieldWindowLayoutComponent, {
    edit: entry.findComponent(EditBox)!,
    error,
  });
});
