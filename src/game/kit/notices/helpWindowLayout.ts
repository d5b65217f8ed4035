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
  /** The key of the message. */
  readonly text: TextKey;
  /** The path of a picture for the message. */
  readonly image?: PicturePath;
  /** A picture of the story instead of `image`, for the message at the end of the story. */
  readonly scene?: StoryScene;
  /** A web page with more information. */
  readonly page?: { readonly name: TextKey; readonly url: string };
}

export type HelpWindowLayoutComponent = DrawnLayout<HelpContent, 'text'>;

export const helpWindowLayout = drawnLayout<HelpContent, 'text'>(
  'resources/windows/help',
  ({ text: key, image, scene, page }) => [
    ...(scene ? [storyPicture(scene, CONTENT_WIDTH)] : []),
    ...(image ? [icon(image, 220)] : []),
    text({ key }, { size: 34, width: CONTENT_WIDTH - 40 }),
    // The page must open during the touch itself. Browsers block pages that open later as pop-ups.
    ...(page ? [link({ key: page.name }, {}, has(LinkComponent, { url: page.url }))] : []),
  ],
);
