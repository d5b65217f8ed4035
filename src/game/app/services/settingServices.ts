import { DI, type ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';
import { ValueGetter } from '#core/getters/ValueGetter';
import type { AttributionEvent } from '#game/analytics/attributionEvents';
import type { Locale } from '#game/player/LocaleConfig';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';
import { storePages } from '#game/settings/storePages';
import { CompositePromiseGetter } from '#game/values/getters/CompositePromiseGetter';
import { UserSettingsGetter } from '#game/values/getters/UserSettingsGetter';
import { system } from '#system/system';
import { version } from '../../../../package.json';

declare module '#core/di/Services' {
  interface Services {
    AppVersion: IGetter<string>;
    /** The id of the game in the store. */
    StoreId: string;
    /** The store from which the game was installed. */
    Platform: string;
    /** The tokens of the events at the attribution service. */
    AttributionTokens: Readonly<Partial<Record<AttributionEvent, string>>>;
    /** The language of the game: the one that the player has chosen, or else that of the platform. */
    LocaleGetter: IPromiseGetter<Locale | null>;
    UserLocaleGetter: IGetter<Locale | null>;
    PlatformLocaleGetter: IGetter<Locale>;
    UserNameGetter: IGetter<string | null>;
    /** The type of the provider with which players connect an account. If it is empty, they are not asked to do so. */
    SaveProgressProvider: string;
    /** Whether web pages can open outside of the game. Otherwise the game shows them in a window. */
    RedirectAvailable: boolean;
    /** The clipboard to which the player's id is copied. */
    ClipboardGetter: IGetter<Pick<Clipboard, 'writeText'> | null>;
  }
}

/** Settings of the program, and the language that a player can choose. */
export const settingServices = {
  AppVersion: fresh(() => new ValueGetter(`v${version}`)),
  // To be filled in when the game is in a store. As long as it is empty, players are not asked for a review.
  StoreId: one(() => ''),
  Pages: one(({ StoreId }) => ({
    policy: new URL('privacy.html', location.href).href,
    ...(StoreId && { store: storePages(StoreId) }),
  })),
  // The server that delivers the game also runs its backend.
  ConfigServiceSettings: DI.record({
    backendUrl: DI.function(() => new URL('/backend', location.href).href),
    // Testers add "?debug" to the address. Other players must not see the menu, where they could reset their progress
    // by accident.
    debug: DI.function(() => new URL(location.href).searchParams.has('debug')),
  }),
  ServerAnalyticsConnectSettings: DI.record({
    url: DI.function(() => new URL('/backend/event', location.href).href),
  }),
  Platform: one(() => 'google-play'),
  // To be filled in with the tokens of an account at the attribution service. An event without a token is not sent.
  AttributionTokens: DI.record({}),
  // To be filled in when the sign-in has a second provider.
  SaveProgressProvider: one(() => ''),
  RedirectAvailable: one(() => true),
  // Only testers need to copy the id. Browsers offer a clipboard only to secure pages.
  ClipboardGetter: fresh(
    ({ ConfigServiceSettings }) => new ValueGetter((ConfigServiceSettings.debug && system.clipboard) || null),
  ),
  SyncServiceSettings: DI.record({ enableSync: true }),
  PlatformLocaleGetter: fresh(() => new ValueGetter<Locale>('en')),
  UserLocaleGetter: fresh(
    ({ UserManager }) => new UserSettingsGetter<Locale>(UserManager, UserSettingKeys.Locale),
  ),
  LocaleGetter: fresh(
    ({ UserLocaleGetter, PlatformLocaleGetter }) =>
      new CompositePromiseGetter([UserLocaleGetter, PlatformLocaleGetter]),
  ),
  UserNameGetter: fresh(
    ({ UserManager }) => new UserSettingsGetter<string>(UserManager, UserSettingKeys.UserName),
  ),
} satisfies ServiceTable;
