import { Inject } from '#core/di/Inject';
import type { Node } from '#engine/nodes/Node';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { UserSettingKeys } from '#game/player/UserSettingsConfig';

/**
 * A single button for music and sounds. It is crossed out while both are off.
 * @waiting for a screen that has room for one button for sounds and music, which runs "ToggleAudioSettings"
 */
export class ToggleAudioButtonActionComponent extends ButtonActionComponent {
  crossNode: Node | null = null;
  settingKeys: readonly UserSettingKeys[] = [UserSettingKeys.Music, UserSettingKeys.Sound];

  /** Whether at least one of the settings is on. */
  get audioState(): boolean {
    const { settings } = Inject(this, 'UserManager').getCurrentUser();
    return this.settingKeys.some((key) => Boolean(settings.get(key)));
  }

  override onLoad(): void {
    this.#update();
  }

  protected override async onClick(): Promise<void> {
    await super.onClick();
    this.#update();
  }

  #update(): void {
    if (this.crossNode) this.crossNode.active = !this.audioState;
  }
}
