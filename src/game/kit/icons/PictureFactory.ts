import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { instantiate } from '#engine/scenes/prefabs';
import type { SpriteFrameSource } from './IconManager';

export interface PictureFactoryOptions {
  readonly prefab: string;
  readonly spriteFrameBuilder: SpriteFrameSource;
}

/** Creates framed pictures for the story. If a picture is missing, the frame shows its default one. */
export class PictureFactory {
  constructor(private readonly options: PictureFactoryOptions) {}

  create(name: string): Node {
    const { prefab, spriteFrameBuilder } = this.options;
    const node = instantiate(prefab);
    const frame = spriteFrameBuilder.create(name);
    const sprite = node.findComponent(Sprite);
    if (frame && sprite) sprite.frame = frame;
    return node;
  }
}
