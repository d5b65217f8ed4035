import type { HelpContent } from '#game/kit/notices/helpWindowLayout';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { heroPortrait } from '#game/people/portrait';
import { portrait } from '#game/people/speaker';

/** A question that a character of the story asks. */
export const reviewLayout = drawnLayout<HelpContent, 'text'>('windows/layouts/appReview', ({ text: key }) => [
  portrait(heroPortrait('mirta'), 'happy', 220),
  text({ key }, { size: 34, width: CONTENT_WIDTH - 40 }),
]);
