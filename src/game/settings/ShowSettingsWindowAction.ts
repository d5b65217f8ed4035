import type { I18N } from '#framework/i18n/I18N';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { User } from '#framework/user/User';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { availableLocales, type Locale } from '#game/player/LocaleConfig';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';
import type { Pages } from './Pages';
import type { Choice, SettingsContent } from './settingsLayout';
import { userNameOf } from './userNameOf';

type Needed = { readonly content: DrawnLayout<SettingsContent> };

interface Outcomes {
  toggleMusic: null;
  toggleSound: null;
  rename: null;
  setLocale: { locale: Locale };
  showPage: { url: string };
  review: null;
  /** The player wants to connect an account. */
  saveProgress: null;
  reset: null;
}

export interface ShowSettingsWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly user: Pick<User, 'id' | 'settings'>;
  readonly i18n: Pick<I18N, 'getDefaultLanguage'>;
  readonly pages: Pages;
  readonly version: string;
  readonly canSaveProgress: boolean;
  /** The clipboard for the player's id. Without one, the player can only read the id. */
  readonly clipboard: Pick<Clipboard, 'writeText'> | null;
}

/** Shows the settings. A change takes effect at once. */
export class ShowSettingsWindowAction extends WindowAction<Needed, ShowSettingsWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { user, caller, pages, version, canSaveProgress, clipboard } = this.options;
    const { settings } = user;
    const id = user.id ?? '';
    window.getLayout('content').setContent({
      music: { isOn: Boolean(settings.get(UserSettingKeys.Music)), change: () => caller.run('toggleMusic') },
      sound: { isOn: Boolean(settings.get(UserSettingKeys.Sound)), change: () => caller.run('toggleSound') },
      player: {
        name: userNameOf(settings) || { key: 'user_name_placeholder' },
        id,
        rename: () => caller.run('rename'),
        copyId: clipboard && (() => clipboard.writeText(id)),
      },
      saveProgress: canSaveProgress ? () => caller.run('saveProgress') : null,
      changeLanguage: () => caller.run('setLocale', { locale: this.#nextLocale() }),
      choices: [
        ...this.#page('socialButton', pages.social),
        ...(pages.store
          ? [{ words: { key: 'app_review' }, click: () => caller.run('review') } as const]
          : []),
      ],
      links: [
        ...this.#page('terms', pages.terms),
        ...this.#page('privacy', pages.policy),
        { words: { key: 'resetProgress' }, click: () => caller.run('reset') },
      ],
      version,
    });
  }

  #page(key: 'socialButton' | 'terms' | 'privacy', url: string | undefined): Choice[] {
    return url ? [{ words: { key }, click: () => this.options.caller.run('showPage', { url }) }] : [];
  }

  #nextLocale(): Locale {
    const now = availableLocales.findIndex((locale) => locale === this.options.i18n.getDefaultLanguage());
    return availableLocales[(now + 1) % availableLocales.length]!;
  }
}
