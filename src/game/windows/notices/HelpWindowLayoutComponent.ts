import type { Texture } from 'pixi.js';
import { Sprite } from '#engine/drawing/Sprite';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import { has, tree } from '#engine/scenes/tree';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { column } from '../../kit/layouts';
import { text } from '../../kit/texts';
import { CONTENT_WIDTH } from '../../kit/windowFrame';

export interface HelpContent {
  /** Key of a text. */
  readonly text?: string;
  readonly image?: Texture;
}

/** A message, with a picture if there is one. */
export class HelpWindowLayoutComponent extends WindowLayoutComponent<HelpContent> {
  textLabel!: I18NLabel;
  imageSprite!: Sprite;

  override initialize(options: HelpContent = {}): void {
    super.initialize(options);
    this.setContent(options);
  }

  /** What is not given stays as it is. */
  override setContent({ text, image }: HelpContent): void {
    if (text) this.textLabel.setString(text);
    if (!image) return;
    this.imageSprite.frame = image;
    this.imageSprite.node.active = true;
  }
}

export const helpWindowLayout = new ComponentPrefab('windows/layouts/helpWindow', () => {
  const image = tree('image', { width: 220, height: 220, active: false }, has(Sprite));
  const message = text({ key: '' }, { size: 34, width: CONTENT_WIDTH - 40 });
  return column({ gap: 24 }, image, message).addComponent(HelpWindowLayoutComponent, {
    imageSprite: image.need(Sprite),
    textLabel: message.need(I18NLabel),
  });
});
