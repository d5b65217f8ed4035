import { card } from '#game/kit/pieces/cards';
import { lines } from '#game/kit/pieces/layouts';
import { reward } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { Prize } from '#game/rewards/view/Prize';

export interface CollectionContent {
  readonly items: readonly Prize[];
}

/** Shows the pieces for the house that were made on the board. */
export const collectionLayout = drawnLayout<CollectionContent>('windows/layouts/resources', ({ items }) =>
  items.length > 0
    ? [
        lines(
          3,
          {},
          ...items.map(({ picture, amount }) =>
            card('cream', { width: 170, height: 170 }, reward(picture, { amount, size: 124, y: 6 })),
          ),
        ),
      ]
    : [text({ key: 'noResourcesYet' }, { size: 32, width: CONTENT_WIDTH - 40 })],
);
