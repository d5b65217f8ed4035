import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { StringValidator } from '#core/text/StringValidator';
import { scenes } from '#engine/scenes/scenes';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { I18NComponent } from '#framework/i18n/I18NComponent';
import { isDone, nothingDone } from '#framework/shop/purchaseActions';
import { ShowWebViewWindow, WindowAction } from '#framework/ui/windows/WindowAction';
import { ConditionConfig, when } from '#game/actions/ConditionConfig';
import { ConfirmWindowAction } from '#game/kit/notices/ConfirmWindowAction';
import { ShowInputFieldWindowAction } from '#game/kit/notices/ShowInputFieldWindowAction';
import type { Locale } from '#game/player/LocaleConfig';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';
import { system } from '#system/system';
import { ShowSettingsWindowAction } from './ShowSettingsWindowAction';
import { userNameOf } from './userNameOf';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ToggleAudioSettings: null;
    ToggleMusicSettings: null;
    ToggleSoundSettings: null;
    SetLocale: { locale: Locale };
    /** Opens a page outside of the game. */
    Redirect: { url: string };
    ResetProgress: null;
    ShowSettingsWindow: null;
    ShowUserNameWindow: null;
    /** Returns to the settings afterwards, which then show the new name. */
    ShowUserNameWindowFromSettings: null;
    ShowPage: { url: string };
    ShowWebView: { url: string };
    ShowConfirmResetProgressWindow: null;
    ShowCompletedResetProgressWindow: null;
    /** Runs after the last task of a day. */
    CompleteDay: null;
    DoShowAppReviewWindowApp: null;
    ShowAppReviewWindow: null;
    /** Asks for a review only once. */
    DoReviewApp: null;
    ReviewApp: null;
  }
}

const windowManager = DI.cfg('WindowManager');
const i18n = DI.cfg('I18N');

/** Rejects without a reason if none of the pages can be opened. */
async function openFirst(pages: readonly string[]): Promise<void> {
  for (const page of pages)
    try {
      return system.openUrl(page);
    } catch (error) {
      console.warn(`Error open URL ${page}: ${String(error)}`);
    }
  return nothingDone();
}

/** Turns all settings off if at least one is on, and otherwise turns all of them on. */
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

/** The settings of the player, and the windows for them. */
export const SettingsActionConfig = {
  ToggleAudioSettings: toggle('music', 'sound'),
  ToggleMusicSettings: toggle('music'),
  ToggleSoundSettings: toggle('sound'),
  SetLocale({ I18N, UserManager }, { locale }) {
    I18N.setDefaultLanguage(locale);
    UserManager.getCurrentUser().settings.set(UserSettingKeys.Locale, locale);
    for (const text of scenes.current.findComponents(I18NComponent)) text.render();
  },
  Redirect: (_, { url }) => system.openUrl(url),
  /**
   * The backend is reset first, so that nothing is lost if it cannot be reached. If the page saves something after
   * that, it is older than the reset, and is ignored.
   */
  async ResetProgress({ ActionManager, Autosave, Storage, UserManager, UserService }) {
    await UserService.resetUser(UserManager.getCurrentUser());
    await Storage.clear();
    await Autosave.save();
    await ActionManager.run('ShowCompletedResetProgressWindow');
  },
  ShowSettingsWindow: DI.instance(ShowSettingsWindowAction, {
    windowManager,
    window: 'Settings',
    user: fresh(({ UserManager }) => UserManager.getCurrentUser()),
    i18n,
    pages: DI.cfg('Pages'),
    version: fresh(({ AppVersion }) => AppVersion.get()),
    canSaveProgress: fresh(ConditionConfig.SaveProgressCondition),
    clipboard: fresh(({ ClipboardGetter }) => ClipboardGetter.get()),
    caller: answers(ShowSettingsWindowAction, {
      toggleMusic: 'ToggleMusicSettings',
      toggleSound: 'ToggleSoundSettings',
      rename: 'ShowUserNameWindowFromSettings',
      setLocale: 'SetLocale',
      showPage: 'ShowPage',
      review: 'DoReviewApp',
      saveProgress: 'SaveProgress',
      reset: 'ShowConfirmResetProgressWindow',
    }),
  }),
  ShowUserNameWindow: DI.instance(ShowInputFieldWindowAction, {
    windowManager,
    window: 'UserName',
    valueGetter: fresh(({ UserManager }: Services) => ({
      get: () => userNameOf(UserManager.getCurrentUser().settings),
    })),
    valueSetter: fresh(({ UserManager }: Services) => ({
      set: (name: string) => UserManager.getCurrentUser().settings.set(UserSettingKeys.UserName, name),
    })),
    placeholderGetter: fresh(({ I18N }: Services) => ({ get: () => I18N.t('user_name_placeholder') })),
    validator: fresh(() => new StringValidator({ minLength: 2, maxLength: 20, excludeRegex: /\s/ })),
  }),
  ShowUserNameWindowFromSettings: sequence(
    proxy('CloseCurrentWindow'),
    proxy('ShowUserNameWindow'),
    proxy('ShowSettingsWindow'),
  ),
  ShowPage: (services, page) =>
    services.ActionManager.run(
      ConditionConfig.RedirectAvailableCondition(services) ? 'Redirect' : 'ShowWebView',
      page,
    ),
  ShowWebView: DI.partial(ShowWebViewWindow, { windowManager, window: 'WebView' }),
  ShowConfirmResetProgressWindow: DI.instance(ConfirmWindowAction, {
    windowManager,
    window: 'ConfirmResetProgress',
    autoClose: false,
    caller: answers(ConfirmWindowAction, { confirm: 'ResetProgress' }),
  }),
  ShowCompletedResetProgressWindow: DI.instance(WindowAction, {
    windowManager,
    window: 'CompletedResetProgress',
  }),
  CompleteDay: sequence(proxy('DoSaveProgress'), proxy('DoShowAppReviewWindowApp')),
  DoShowAppReviewWindowApp: when('NeedReviewApp', 'ShowAppReviewWindow'),
  ShowAppReviewWindow: DI.instance(ConfirmWindowAction, {
    windowManager,
    window: 'AppReview',
    caller: answers(ConfirmWindowAction, { confirm: 'DoReviewApp' }),
  }),
  async DoReviewApp({ ActionManager, UserManager }) {
    UserManager.getCurrentUser().items.add({ spec: UserItemSpec.Tags, name: UserItemName.Reviewer });
    await isDone(ActionManager.run('ReviewApp'));
  },
  ReviewApp: ({ Pages: { store = [] } }) => openFirst(store),
} satisfies Partial<ActionTable>;
