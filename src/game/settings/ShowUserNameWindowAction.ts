import { StringValidator } from '#core/text/StringValidator';
import type { I18N } from '#framework/i18n/I18N';
import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { UserSettings } from '#framework/user/UserSettings';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';
import type { InputFieldWindowLayoutComponent } from './userNameLayout';
import { userNameOf } from './userNameOf';

type Needed = {
  readonly content: InputFieldWindowLayoutComponent;
  readonly footer: FooterWindowLayoutComponent<'Click'>;
};

export interface ShowUserNameWindowOptions extends WindowActionOptions<Needed> {
  readonly settings: Pick<UserSettings, 'get' | 'set'>;
  readonly i18n: Pick<I18N, 't'>;
}

const names = new StringValidator({ minLength: 2, maxLength: 20, excludeRegex: /\s/ });

/**
 * Asks for the player's name, and ends when the window has closed. Whoever has no name yet then has one in any case:
 * what was written, or "Guest".
 */
export class ShowUserNameWindowAction extends WindowAction<Needed, ShowUserNameWindowOptions> {
  override async run(): Promise<void> {
    const window = await this.open();
    await window.gone;
    if (!this.#stored) this.#store(this.#nameIn(window));
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const content = window.getLayout('content');
    content.setContent({ value: this.#stored });
    window.events.on(WindowButtonEvent.Click, async () => {
      const name = this.#nameIn(window);
      if (!(await names.validate(name))) return content.showError();
      this.#store(name);
      await this.closeWindow(window);
    });
  }

  get #stored(): string {
    return userNameOf(this.options.settings);
  }

  #store(name: string): void {
    if (name !== this.#stored) this.options.settings.set(UserSettingKeys.UserName, name);
  }

  #nameIn(window: WindowWith<Needed>): string {
    return window.getLayout('content').value || this.#stored || this.options.i18n.t('user_name_placeholder');
  }
}
