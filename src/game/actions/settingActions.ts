import type { Services } from '#core/di/Services';
import { scenes } from '#engine/scenes/scenes';
import type { ActionTable } from '#framework/actions/ActionNames';
import { I18NComponent } from '#framework/i18n/I18NComponent';
import type { Locale } from '#game/player/LocaleConfig';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';
import { system } from '#system/system';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ToggleAudioSettings: null;
    ToggleMusicSettings: null;
    ToggleSoundSettings: null;
    SetLocale: { locale: Locale };
    /** Opens a page beside the game. */
    Redirect: { url: string };
    ResetProgress: null;
  }
}

/** Switches all of them off if one is on, otherwise all of them on. */
const toggle =
  (...keys: readonly ('music' | 'sound')[]) =>
  ({ UserManager, MetaGameManager }: Services): void => {
    const { settings } = UserManager.getCurrentUser();
    const isOn = !keys.some((key) => settings.get(key));
    for (const key of keys) settings.set(key, isOn);
    if (!keys.includes('music')) return;
    const { music } = MetaGameManager.modules;
    if (isOn) music.resume();
    else music.stop();
  };

/** What a player can set. */
export const settingActions = {
  ToggleAudioSettings: toggle('music', 'sound'),
  ToggleMusicSettings: toggle('music'),
  ToggleSoundSettings: toggle('sound'),
  SetLocale({ I18N, UserManager }, { locale }) {
    I18N.setDefaultLanguage(locale);
    UserManager.getCurrentUser().settings.set(UserSettingKeys.Locale, locale);
    for (const text of scenes.current.findComponents(I18NComponent)) text.render();
  },
  Redirect: (_, { url }) => system.openUrl(url),
  /** The backend first: if it cannot be reached, nothing is lost. What the page still writes is older than the reset. */
  async ResetProgress({ ActionManager, Storage, UserManager, UserService }) {
    await UserService.resetUser(UserManager.getCurrentUser());
    await Storage.clear();
    await ActionManager.run('Reload');
  },
} satisfies Partial<ActionTable>;
