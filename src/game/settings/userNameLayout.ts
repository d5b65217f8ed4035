import { EditBox } from '#engine/controls/EditBox';
import type { Node } from '#engine/nodes/Node';
import { seq, to, wait } from '#engine/runs/steps';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { field } from '#game/kit/pieces/fields';
import { column } from '#game/kit/pieces/layouts';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';

export class InputFieldWindowLayoutComponent extends WindowLayoutComponent {
  edit!: EditBox;
  error!: Node;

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

export const userNameLayout = new ComponentPrefab('windows/layouts/inputField', () => {
  const entry = field({ key: 'user_name_placeholder' });
  const error = text({ key: 'user_name_error' }, { size: 28, width: CONTENT_WIDTH, height: 40, opacity: 0 });
  return column({ gap: 12 }, entry, error).addComponent(InputFieldWindowLayoutComponent, {
    edit: entry.findComponent(EditBox)!,
    error,
  });
});
