import type { PicturePath } from '#engine/assets/PicturePaths';
import { has } from '#engine/scenes/tree';
import type { TextKey } from '#framework/i18n/TextKeys';
import { LinkComponent } from '../buttons/LinkComponent';
import { link } from '../pieces/buttons';
import { icon } from '../pieces/pictures';
import { storyPicture, type StoryScene } from '../pieces/storyPicture';
import { text } from '../pieces/texts';
import { CONTENT_WIDTH } from '../pieces/windowFrame';
import { type DrawnLayout, drawnLayout } from '../windows/drawnLayout';

export interface HelpContent {
  /** Key of the message. */
  readonly text: TextKey;
  /** Path of a picture that goes with it. */
  readonly image?: PicturePath;
  /** A picture of the story in place of that: there it ends. */
  readonly scene?: StoryScene;
  /** A page that tells more. */
  readonly page?: { readonly name: TextKey; readonly url: string };
}

export type HelpWindowLayoutComponent = DrawnLayout<HelpContent, 'text'>;

export const helpWindowLayout = drawnLayout<HelpContent, 'text'>(
  'resources/windows/help',
  ({ text: key, image, scene, page }) => [
    ...(scene ? [storyPicture(scene, CONTENT_WIDTH)] : []),
    ...(image ? [icon(image, 220)] : []),
    text({ key }, { size: 34, width: CONTENT_WIDTH - 40 }),
    // Opened within the touch: later, the browser would take the page for a pop-up.
    ...(page ? [link({ key: page.name }, {}, has(LinkComponent, { url: page.url }))] : []),
  ],
);
