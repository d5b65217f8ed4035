import { card } from '../../kit/cards';
import { grid } from '../../kit/layouts';
import { reward } from '../../kit/pictures';
import { text } from '../../kit/texts';
import { CONTENT_WIDTH } from '../../kit/windowFrame';
import type { Prize } from '../Prize';
import { drawnLayout } from '../templates/drawnLayout';

export interface CollectionContent {
  readonly items: readonly Prize[];
}

/** The pieces for stories that were made on the board. */
export const collectionLayout = drawnLayout<CollectionContent>('windows/layouts/resources', ({ items }) =>
  items.length > 0
    ? [
        grid(
          3,
          {},
          ...items.map(({ picture, amount }) =>
            card('cream', { width: 170, height: 170 }, reward(picture, { amount, size: 124, y: 6 })),
          ),
        ),
      ]
    : [text({ key: 'noResourcesYet' }, { size: 32, width: CONTENT_WIDTH - 40 })],
);
