import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { EventComponent, explains } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { card } from '#game/kit/pieces/cards';
import { grid, lines } from '#game/kit/pieces/layouts';
import { badge } from '#game/kit/pieces/marks';
import { icon, item } from '#game/kit/pieces/pictures';
import { type Click, pressable } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { heading, text, type Words } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { type Buy, saleButton } from '#game/shop/tags/saleButton';

const SIZE = 126;
const PER_LINE = 4;
const PER_ROW = 3;

export interface LineStep {
  /** The type of the item, such as "coin-3". */
  readonly item: string;
  readonly isKnown: boolean;
  /** Whether the window was opened for this item. */
  readonly isHere?: boolean;
  /** Takes the reward for finding the item. Without it, there is none. */
  readonly claim?: (node: Node) => unknown;
  /** Buys the item while it is on sale. */
  readonly buy: Buy;
}

/** Creates the reward for finding an item. It looks like a small flag, but the whole card can be tapped. */
const findReward = (claim: NonNullable<LineStep['claim']>): Node => {
  const node: Node = tree(
    'reward',
    { width: SIZE, height: SIZE + 4 },
    pressable(() => claim(node)),
    has(EventComponent, { sender: EventScreenActions.GetCrystal }),
    picture(
      'resources/common/flag-purple',
      { x: 40, y: 40, width: 72, height: 52 },
      icon(signs.crystal, 34, { x: -18, y: 4 }),
      // The text has the same position as the price of an item on sale.
      text('+1', { size: 26, over: 'purple', x: 11, y: 4 }),
    ),
  );
  return node;
};

function stepCard(
  { item: name, isKnown, isHere = false, claim, buy }: LineStep,
  i: number,
  isLast: boolean,
): Node {
  const face = card(isHere ? 'gold' : 'cream', { width: SIZE, height: SIZE + 4 }, item(name, 92, { y: 3 }));
  const secret = picture(
    'windows/hollow',
    { width: SIZE, height: SIZE },
    text('?', { size: 60, isQuiet: true }),
  );
  const isLineEnd = isLast || (i + 1) % PER_LINE === 0;
  return tree(
    'step',
    { width: SIZE + 24, height: SIZE + 14 },
    isKnown ? face : secret,
    // An item on sale is shown even if the player has never had it.
    claim ? findReward(claim) : saleButton(name, buy, ...(isKnown ? [] : [face])),
    badge(String(i + 1), isHere ? 'gold' : 'grey', { x: -46, y: -46 }),
    ...(isLineEnd ? [] : [picture('windows/chevron', { x: SIZE / 2 + 12, scale: 0.75 })]),
  );
}

export interface Relative {
  readonly item: string;
  readonly isKnown: boolean;
  /** Opens the item line of this item. */
  readonly info?: Click;
}

const relativeCard = ({ item: name, isKnown, info }: Relative): Node =>
  card(
    'sand',
    { width: 144, height: 148, ...(info && { click: info }) },
    isKnown ? item(name, 108, { y: 4 }) : text('?', { size: 60, isQuiet: true }),
    ...(info ? [icon('resources/common/round-info', 50, { x: 52, y: 54 }), explains(name)] : []),
  );

export interface ItemLineContent {
  readonly steps: readonly LineStep[];
  /** Related items: the sources of the item, and what it gives. */
  readonly relatives: readonly { readonly title: Words; readonly items: readonly Relative[] }[];
}

/** Shows the levels of an item line, its sources, and the items that it gives. */
export const itemLineLayout = drawnLayout<ItemLineContent>(
  'windows/layouts/merge-item-line/content',
  ({ steps, relatives }) => [
    grid(PER_LINE, { gap: 0 }, ...steps.map((step, i) => stepCard(step, i, i === steps.length - 1))),
    ...relatives.flatMap(({ title, items }) => [
      heading(title, CONTENT_WIDTH),
      lines(PER_ROW, { gap: 20 }, ...items.map(relativeCard)),
    ]),
  ],
);
