import type { Node } from '#engine/nodes/Node';
import type { TextKey } from '#framework/i18n/TextKeys';
import { card } from '#game/kit/pieces/cards';
import { column, row } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { PriceEntry } from '../tasks/AdventureTask';
import { priceSign } from './taskListLayout';

export interface ShortageContent {
  readonly price: readonly PriceEntry[];
  /** Returns how much of the item the player has. */
  readonly amountOf: (price: PriceEntry) => number;
  /** The key of a text that explains where to get more. */
  readonly text: TextKey;
}

const priceCard = (price: PriceEntry, has: number): Node =>
  column(
    { gap: 12 },
    card('cream', { width: 176, height: 176 }, icon(priceSign(price), 124, { y: 3 })),
    text(`${has}/${price.amount}`, { size: 38 }),
  );

/** The entries of a price, and how much the player has of each. */
export const shortageLayout = drawnLayout<ShortageContent, 'text'>(
  'windows/layouts/resourcesShortage',
  ({ price, amountOf, text: key }) => [
    row({ gap: 24 }, ...price.map((entry) => priceCard(entry, amountOf(entry)))),
    text({ key }, { size: 32, width: CONTENT_WIDTH - 40 }),
  ],
);
