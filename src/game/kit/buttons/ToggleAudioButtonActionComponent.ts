import { Inject } from '#core/di/Inject';
import type { Node } from '#engine/nodes/Node';
import { pictureButton } from '../pieces/buttons';
import { icon } from '../pieces/pictures';
import { ButtonActionComponent } from './ButtonActionComponent';

/** A button that shows whether music or sounds are on, and toggles them. */
export class ToggleAudioButtonActionComponent extends ButtonActionComponent {
  /** Shown while everything is off. */
  cross!: Node;
  settings: readonly ('music' | 'sound')[] = ['music', 'sound'];

  get audioState(): boolean {
    const { settings } = Inject(this, 'UserManager').getCurrentUser();
    return this.settings.some((key) => Boolean(settings.get(key)));
  }

  override onLoad(): void {
    this.#update();
  }

  protected override async onClick(): Promise<void> {
    await super.onClick();
    this.#update();
  }

  #update(): void {
    this.cross.active = !this.audioState;
  }
}

export function audioButton(): Node {
  const cross = icon('resources/common/round-close', 44, { x: 24, y: -22 });
  const node = pictureButton(
    icon('resources/common/sound', 60, { y: 4 }),
    { name: 'toggle-audio-button', width: 96, height: 100 },
    cross,
  );
  node.addComponent(ToggleAudioButtonActionComponent, { cross, action: 'ToggleAudioSettings' });
  return node;
}
