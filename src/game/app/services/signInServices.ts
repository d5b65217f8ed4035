import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { playerServices } from '#framework/user/playerServices';
import { startingItems, userItemPatterns } from '#game/player/UserItemPatterns';
import { DefaultUserSettings } from '#game/player/UserSettingsConfig';
import { AppUserPayloadGetterProvider } from '#game/values/getters/AppUserPayloadGetterProvider';
import { SingleAuthAdapter } from '#platform/auth/AuthHandler';
import { AuthService } from '#platform/auth/AuthService';
import { DefaultAuthStorage, DeviceAuthStorage } from '#platform/auth/AuthStorage';
import { DeviceAuthProvider } from '#platform/auth/DeviceAuthProvider';
import { MockUtmProvider } from '#platform/utm/UtmProvider';

/** The sign-in, and the data of the player. */
export const signInServices = {
  AuthService: one(
    ({ SaveProgressProvider, UserAuthHandler }) =>
      new AuthService({
        providers: [new DeviceAuthProvider()],
        storage: new DefaultAuthStorage({
          defaultProviders: [DeviceAuthProvider.PROVIDER_TYPE],
          storage: new DeviceAuthStorage(),
        }),
        handler: new SingleAuthAdapter([UserAuthHandler], {
          strict: false,
          priorityType: SaveProgressProvider,
        }),
      }),
  ),
  UtmProvider: fresh(() => new MockUtmProvider(null)),
  ...playerServices({
    patterns: userItemPatterns,
    defaultItems: startingItems,
    settings: DefaultUserSettings,
    canRead: ({ MetaGameManager }, module, saved) =>
      MetaGameManager.getMetaGame()?.canRead(module, saved) ?? true,
    payloadGetter: fresh(
      ({ UtmProvider, AppVersion }) => new AppUserPayloadGetterProvider(UtmProvider, AppVersion),
    ),
  }),
} satisfies ServiceTable;
