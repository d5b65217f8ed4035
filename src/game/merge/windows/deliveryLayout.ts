import { aligned, tree } from '#engine/scenes/tree';
import { column, covering } from '#game/kit/pieces/layouts';
import { text } from '#game/kit/pieces/texts';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { tapHint } from '#game/rewards/levels/valueUpLayout';
import { itemInLight } from './itemInLight';

/** Explains what the delivery plane does. */
export const deliveryLayout = drawnLayout<object>(
  'windows/layouts/delivery/content',
  () => [
    column(
      { gap: 24 },
      aligned({ top: 330, centerX: 0 }),
      itemInLight('delivery-1'),
      text({ key: 'merge.delivery_help' }, { size: 40, over: 'wood', width: 620 }),
      text({ key: 'merge.delivery_help_extra' }, { size: 34, over: 'wood', width: 620 }),
    ),
    tapHint(),
  ],
  () => tree('content', {}, covering),
);
