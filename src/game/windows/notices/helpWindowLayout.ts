import { icon } from '../../kit/pictures';
import { text } from '../../kit/texts';
import { CONTENT_WIDTH } from '../../kit/windowFrame';
import { type DrawnLayout, drawnLayout } from '../templates/drawnLayout';

export interface HelpContent {
  /** Key of the message. */
  readonly text: string;
  /** Path of a picture that goes with it. */
  readonly image?: string;
}

export type HelpWindowLayoutComponent = DrawnLayout<HelpContent>;

export const helpWindowLayout = drawnLayout<HelpContent>(
  'windows/layouts/helpWindow',
  ({ text: key, image }) => [
    ...(image ? [icon(image, 220)] : []),
    text({ key }, { size: 34, width: CONTENT_WIDTH - 40 }),
  ],
);
