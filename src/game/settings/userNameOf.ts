import type { UserSettings } from '#framework/user/UserSettings';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';

/** Empty as long as the player has not chosen one. */
export function userNameOf(settings: Pick<UserSettings, 'get'>): string {
  const name = settings.get(UserSettingKeys.UserName);
  return typeof name === 'string' ? name : '';
}
