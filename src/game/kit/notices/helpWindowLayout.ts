import type { PicturePath } from '#engine/assets/PicturePaths';
import type { TextKey } from '#framework/i18n/TextKeys';
import { icon } from '../pieces/pictures';
import { text } from '../pieces/texts';
import { CONTENT_WIDTH } from '../pieces/windowFrame';
import { type DrawnLayout, drawnLayout } from '../windows/drawnLayout';

export interface HelpContent {
  /** Key of the message. */
  readonly text: TextKey;
  /** Path of a picture that goes with it. */
  readonly image?: PicturePath;
}

export type HelpWindowLayoutComponent = DrawnLayout<HelpContent>;

export const helpWindowLayout = drawnLayout<HelpContent>(
  'windows/layouts/helpWindow',
  ({ text: key, image }) => [
    ...(image ? [icon(image, 220)] : []),
    text({ key }, { size: 34, width: CONTENT_WIDTH - 40 }),
  ],
);
