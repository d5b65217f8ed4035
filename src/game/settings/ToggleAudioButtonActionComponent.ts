import { Inject } from '#core/di/Inject';
import type { Node } from '#engine/nodes/Node';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';

/** A single button for music and sounds. It is crossed out while both are off. */
export class ToggleAudioButtonActionComponent extends ButtonActionComponent {
  crossNode: Node | null = null;
  settingKeys: readonly UserSettingKeys[] = [UserSettingKeys.Music, UserSettingKeys.Sound];

  /** Whether at least one of the settings is on. */
  get audioState(): boolean {
    const { settings } = Inject(this, 'UserManager').getCurrentUser();
    return this.settingKeys.some((key) => Boolean(settings.get(key)));
  }

  /** Runs in each frame, since the player can also change the settings in their window. */
  override update(): void {
    if (this.crossNode) this.crossNode.active = !this.audioState;
  }
}
