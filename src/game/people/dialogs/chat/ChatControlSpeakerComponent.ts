import type { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import type { I18NLabel } from '#framework/i18n/I18NLabel';
import type { TextKey } from '#framework/i18n/TextKeys';
import { SpeakerComponent } from '#framework/ui/dialogs/SpeakerComponent';

/** The look of a speaker beside a message. */
export interface SpeakerConfig {
  readonly key: string;
  /** The key of the translated name. */
  readonly name: TextKey;
  readonly nameBackgroundSpriteFrame: Sprite['frame'];
  readonly avatarPrefab: Prefab;
}

/** Shows the speaker of one message: the figure, the name and a colour. */
export class ChatControlSpeakerComponent extends SpeakerComponent {
  configs: readonly SpeakerConfig[] = [];
  /** The parent of the figure. */
  avatarNode: Node | null = null;
  nameLabel: I18NLabel | null = null;
  nameBackground: Sprite | null = null;
  #current: SpeakerComponent | null = null;

  get currentSpeaker(): SpeakerComponent | null {
    return this.#current;
  }

  setSpeaker(key: string): void {
    const config = this.configs.find((entry) => entry.key === key);
    if (!config) throw new Error(`No speaker configuration found for ${key}`);
    const avatar = instantiate(config.avatarPrefab);
    this.avatarNode?.addChild(avatar);
    this.nameLabel?.setString(config.name);
    if (this.nameBackground) this.nameBackground.frame = config.nameBackgroundSpriteFrame;
    this.#current = avatar.findComponent(SpeakerComponent);
  }

  override async setEmotion(emotion: string): Promise<void> {
    await this.#current?.setEmotion(emotion);
  }
}
