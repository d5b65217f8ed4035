import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { picture } from '#engine/scenes/tree';
import { row, shrunkInto } from '#game/kit/pieces/layouts';
import { reward } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import type { Pack } from './Packs';

/** A seal with the discount. */
export const seal = ({ discount }: Pack, fields: Partial<Node>): Node =>
  picture(
    'windows/seal-red',
    { angle: 10, ...fields },
    text(`-${discount}%`, { size: 36, over: 'red', y: 2 }),
  );

/** The price without the discount, crossed out. Hidden if it is unknown. */
export function struckPrice({ formerPrice }: Pack, fields: Partial<Node>): Node {
  const words = text(formerPrice, { size: 28, isQuiet: true, active: formerPrice !== '', ...fields });
  const strike = picture('resources/common/white', { color: colour('red'), y: -2, height: 4, angle: -6 });
  words.addChild(strike);
  words.on('size', () => (strike.width = words.width + 12));
  return words;
}

export const prizes = ({ holds }: Pack, size: number, room: number, fields: Partial<Node> = {}): Node =>
  row(
    { name: 'prizes', gap: 14, ...fields },
    ...holds.map(({ picture, amount }) => reward(picture, { amount, size })),
    shrunkInto(room),
  );
