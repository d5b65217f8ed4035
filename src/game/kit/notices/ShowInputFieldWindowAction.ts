import type { IGetter } from '#core/getters/IGetter';
import type { ISetter } from '#core/getters/ISetter';
import type { StringValidator } from '#core/text/StringValidator';
import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import type { InputFieldWindowLayoutComponent } from './inputFieldLayout';

type Needed = {
  readonly content: InputFieldWindowLayoutComponent;
  readonly footer: FooterWindowLayoutComponent<'Click'>;
};

export interface ShowInputFieldWindowOptions extends WindowActionOptions<Needed> {
  /** Returns an empty text if the player has not entered one yet. */
  readonly valueGetter: IGetter<string>;
  readonly valueSetter: ISetter<string>;
  readonly placeholderGetter: IGetter<string>;
  /** Without a validator, every text is accepted. */
  readonly validator?: Pick<StringValidator, 'validate'>;
}

/**
 * Asks for a text, and ends when the window has closed. If no text is stored yet, the one in the field is stored even
 * without a click on the button, or the placeholder if the field is empty.
 */
export class ShowInputFieldWindowAction extends WindowAction<Needed, ShowInputFieldWindowOptions> {
  override async run(): Promise<void> {
    const window = await this.open();
    await window.gone;
    if (!this.#stored) this.#store(this.#textIn(window));
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const content = window.getLayout('content');
    content.setContent({ value: this.#stored, placeholder: this.options.placeholderGetter.get() });
    window.events.on(WindowButtonEvent.Click, async () => {
      const text = this.#textIn(window);
      if (!((await this.options.validator?.validate(text)) ?? true)) return content.showError();
      this.#store(text);
      await this.closeWindow(window);
    });
  }

  get #stored(): string {
    return this.options.valueGetter.get();
  }

  #store(text: string): void {
    if (text !== this.#stored) this.options.valueSetter.set(text);
  }

  #textIn(window: WindowWith<Needed>): string {
    return window.getLayout('content').value || this.#stored || this.options.placeholderGetter.get();
  }
}
