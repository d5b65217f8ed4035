import { ScreenCover } from '#engine/drawing/ScreenCover';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { system } from '#system/system';
import { button } from '../kit/buttons';
import { icon } from '../kit/icons';
import { column } from '../kit/order';
import { text } from '../kit/words';
import { night } from './frames';

export interface ReloadReason {
  readonly title: string;
  readonly words: string;
}

/**
 * Covers the game when it cannot go on; the only way out is to start anew. It is made of what the first scene has
 * loaded, since there may be no network to load anything else.
 */
export function reloadPanel({ title, words }: ReloadReason): Node {
  const panel = picture(
    'resources/common/panel',
    { width: 620, height: 640, scale: 0.8 },
    column(
      { gap: 24 },
      text(title, { size: 50 }),
      icon('resources/common/technician', 220),
      text(words, { size: 34, width: 520 }),
      button('Start again', () => system.reload(), { width: 320, face: 'blue' }),
    ),
  );
  panel.run(to(0.25, { scale: 1 }, easings.backOut));
  return tree('reload', {}, has(ScreenCover), night(), panel);
}
