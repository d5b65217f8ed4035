import { Sprite } from '#engine/drawing/Sprite';
import { SpeakerComponent } from './SpeakerComponent';

export interface SpeakerEmotion {
  readonly key: string;
  readonly emotion: Sprite['frame'];
}

/**
 * Shows each emotion as a picture.
 * @waiting for speakers who have a picture for each mood in place of a figure that moves
 */
export class SpriteSpeakerComponent extends SpeakerComponent {
  static override readonly requires = [Sprite];

  emotions: readonly SpeakerEmotion[] = [];

  override async setEmotion(key: string): Promise<void> {
    const found = this.emotions.find((emotion) => emotion.key === key);
    if (found) this.node.need(Sprite).frame = found.emotion;
  }
}
