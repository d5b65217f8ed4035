import type { UserSettings } from '#framework/user/UserSettings';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';

/** Returns an empty text if the player has not chosen a name. */
export function userNameOf(settings: Pick<UserSettings, 'get'>): string {
  const name = settings.get(UserSettingKeys.UserName);
  return typeof name === 'string' ? name : '';
}
