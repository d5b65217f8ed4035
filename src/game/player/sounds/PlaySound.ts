import type { AudioManager } from '#framework/audio/AudioManager';
import type { UserManager } from '#framework/user/UserManager';
import type { Playback } from '#game/kit/sounds/AudioConfig';
import { UserSettingKeys } from '../UserSettingsConfig';

/** Plays a sound, unless the player has switched them off. */
export type PlaySound = (name: Playback) => void;

declare module '#core/di/Services' {
  interface Services {
    PlaySound: PlaySound;
  }
}

export interface PlaySoundOptions {
  readonly audioManager: Pick<AudioManager, 'play'>;
  readonly userManager: Pick<UserManager, 'getCurrentUser'>;
}

export const createPlaySound =
  ({ audioManager, userManager }: PlaySoundOptions): PlaySound =>
  (name) => {
    if (userManager.getCurrentUser().settings.get(UserSettingKeys.Sound)) audioManager.play(name);
  };
