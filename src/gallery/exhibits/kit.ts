import type { Node } from '#engine/nodes/Node';
import { aligned, picture, tree } from '#engine/scenes/tree';
import { bar } from '#game/kit/pieces/bars';
import { button, roundButton } from '#game/kit/pieces/buttons';
import { callout } from '#game/kit/pieces/callout';
import { card } from '#game/kit/pieces/cards';
import { field } from '#game/kit/pieces/fields';
import { itemPath } from '#game/kit/pieces/itemPath';
import { column, grid, row, scrolling } from '#game/kit/pieces/layouts';
import { badge, countdown, flag, tag } from '#game/kit/pieces/marks';
import { icon, item, reward } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { heading, text } from '#game/kit/pieces/texts';
import type { Exhibit } from '../Exhibit';

const WIDTH = 660;
const TILE = { width: 122, height: 128 };

const named = (name: string, piece: Node): Node => {
  piece.y = 14;
  return tree(name, { width: 212, height: 138 }, piece, text(name, { size: 24, isQuiet: true, y: -58 }));
};

const BUTTON = { width: 200 };

const buttons = (): Node =>
  grid(
    3,
    { gap: 12 },
    named('go on', button('Play', BUTTON)),
    named('off', button('Play', { ...BUTTON, isOff: true })),
    named('price', button('45', { ...BUTTON, signs: [signs.crystal] })),
    named('advertisement', button('Free', { ...BUTTON, signs: [signs.film], face: 'purple' })),
    named('other goods', button('10', { ...BUTTON, signs: [signs.again, signs.crystal], face: 'orange' })),
    named('neutral', button('Later', { ...BUTTON, face: 'blue' })),
    named('gives up', button('Quit', { ...BUTTON, face: 'red' })),
    named('long words', button('Посмотреть награду', BUTTON)),
    named(
      'signs',
      row(
        { gap: -14 },
        ...[
          roundButton('close', { size: 76 }),
          roundButton('info', { size: 56 }),
          roundButton('pencil', { size: 76 }),
        ],
      ),
    ),
  );

const cards = (): Node =>
  row(
    { gap: 12 },
    card('cream', TILE, item('tool-box-4', 88, { y: 3 })),
    card('gold', TILE, reward(signs.crystal, { amount: 'x10', size: 84 })),
    card('green', TILE, item('chest-1', 84, { y: 3, opacity: 120 }), icon(signs.tick, 60, { x: 34, y: -36 })),
    card('purple', TILE, item('magic-chest-2', 88, { y: 3 }), flag('-30%', 'red', { y: 56 })),
    picture('windows/hollow', { width: 122, height: 122 }, text('?', { size: 54, isQuiet: true })),
  );

export const kit: Exhibit = {
  title: 'Kit',
  icon: 'resources/common/card-gold',
  hint: 'The pieces that all windows and screens are made of, from src/game/kit/pieces.',
  build: () =>
    tree(
      'kit',
      {},
      scrolling(
        column(
          { gap: 18, width: WIDTH },
          heading('Buttons', WIDTH),
          buttons(),
          heading('Cards', WIDTH),
          cards(),
          heading('Progress and marks', WIDTH),
          row(
            { gap: 20 },
            bar(0.42, { words: '42%', width: 300 }),
            bar(0.7, { words: '280 / 400', width: 300, face: 'gold' }),
          ),
          row(
            {},
            badge('3', 'red'),
            badge('7', 'blue'),
            flag('Hit', 'orange'),
            flag('Value Offer', 'red'),
            tag('2:45', { sign: signs.clock }),
          ),
          countdown('2h 40min'),
          heading('Typing, choosing, hints', WIDTH),
          field('Your name'),
          row(
            { gap: 22 },
            picture('resources/common/toggle-on'),
            picture('resources/common/toggle-off'),
            callout(
              { width: 232, height: 168, y: -84, anchorY: 0 },
              row(
                { gap: 12 },
                reward(signs.crystal, { amount: 'x50', size: 76 }),
                reward(itemPath('energy-box-1'), { amount: 'x2', size: 76 }),
              ),
            ),
          ),
        ),
        aligned({ top: 130, bottom: 140, centerX: 0 }),
      ),
      aligned({ top: 0, bottom: 0 }),
    ),
};
