import { colour } from '#content/palette';
import { picture, tree } from '#engine/scenes/tree';
import { icon } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { buyButton } from '../buyButton';
import { countdownOf } from '../countdownOf';
import { prizes, seal, struckPrice } from './packPieces';
import type { Pack } from './Packs';

export interface PackContent {
  readonly pack: Pack | null;
  readonly buy: () => Promise<unknown>;
}

/** The content of a window with a single offer. */
export const packLayout = drawnLayout<PackContent>('windows/layouts/offer/content', ({ pack, buy }) =>
  pack
    ? [
        tree(
          'illustration',
          { width: CONTENT_WIDTH, height: 250 },
          picture('resources/common/glow', { width: 420, height: 320, color: colour('gold'), opacity: 150 }),
          icon(pack.picture, 236),
          seal(pack, { x: -190, y: 70, scale: 1.3 }),
          countdownOf(pack, { x: 196, y: 70 }),
        ),
        ...(pack.hint ? [text({ key: pack.hint }, { size: 32, width: CONTENT_WIDTH - 40 })] : []),
        prizes(pack, 148, CONTENT_WIDTH),
        tree(
          'price',
          { width: CONTENT_WIDTH, height: 104 },
          struckPrice(pack, { x: -208 }),
          buyButton(pack.price, buy, { x: 50, width: 300 }),
        ),
      ]
    : [],
);
