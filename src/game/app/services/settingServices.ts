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
    /** What the store knows the game by. */
    StoreId: string;
    /** The store that the game comes from. */
    Platform: string;
    /** What the attribution calls its events. */
    AttributionTokens: Readonly<Partial<Record<AttributionEvent, string>>>;
    /** The language of the game: the player's, else that of the platform. */
    LocaleGetter: IPromiseGetter<Locale | null>;
    UserLocaleGetter: IGetter<Locale | null>;
    PlatformLocaleGetter: IGetter<Locale>;
    UserNameGetter: IGetter<string | null>;
    /** The type of the provider by which players connect an account. Without one, nobody is asked to. */
    SaveProgressProvider: string;
    /** Whether pages open beside the game. Otherwise it shows them in a window. */
    RedirectAvailable: boolean;
    /** Takes the player's id. */
    ClipboardGetter: IGetter<Pick<Clipboard, 'writeText'> | null>;
  }
}

/** What is the same for everybody, and what a player can set. */
export const settingServices = {
  AppVersion: fresh(() => new ValueGetter(`v${version}`)),
  // Filled in for the store. Without it, nobody is asked for a review.
  StoreId: one(() => ''),
  Pages: one(({ StoreId }) => ({
    policy: new URL('privacy.html', location.href).href,
    ...(StoreId && { store: storePages(StoreId) }),
  })),
  // Whoever serves the game also serves its backend.
  ConfigServiceSettings: DI.record({
    backendUrl: DI.function(() => new URL('/backend', location.href).href),
    // Testers add "?debug" to the address; a player's progress is not to be reset by accident.
    debug: DI.function(() => new URL(location.href).searchParams.has('debug')),
  }),
  ServerAnalyticsConnectSettings: DI.record({
    url: DI.function(() => new URL('/backend/event', location.href).href),
  }),
  Platform: one(() => 'google-play'),
  // Whoever has an account for the attribution fills them in. An event without a token is not sent.
  AttributionTokens: DI.record({}),
  // Filled in with the second provider of the sign-in.
  SaveProgressProvider: one(() => ''),
  RedirectAvailable: one(() => true),
  // Only testers need the id elsewhere. Browsers have a clipboard for secure pages alone.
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
