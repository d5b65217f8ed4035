import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, seq, to, wait } from '#engine/runs/steps';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { card } from '#game/kit/pieces/cards';
import { covering, row } from '#game/kit/pieces/layouts';
import { icon, tiled } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { Reward } from '#game/player/Reward';
import { heapOf } from '../view/Prize';

const prizeOf = heapOf({ coin: 'coins', crystal: 'crystals' });

/** Marks the content of a celebration, which may have no rewards. */
export class Celebration extends Component {}

/** Marks the card of a reward. */
export class RewardCard extends Component {
  reward!: Reward;
}

/** The pictures for the new value: a rosette for a level, and the house in a wreath for a day. */
const awards = {
  level: (value: string) => [
    picture('rewards/rosette', { y: -14, scale: 1.1 }),
    text(value, { size: 170, over: 'red', y: 16 }),
  ],
  day: (value: string) => [
    picture('rewards/wreath', { scale: 1.1 }),
    text(value, { size: 92, over: 'wood', y: -151 }),
  ],
} as const;

export interface ValueUpContent {
  readonly occasion: keyof typeof awards;
  readonly value: number;
  readonly rewards: readonly Reward[];
}

/** Builds a card that appears after the cards before it. */
function rewardCard(reward: Reward, place: number): Node {
  const { picture: path, amount } = prizeOf(reward);
  const node = card(
    'gold',
    { width: 188, height: 196, scale: 0 },
    icon(path, 136, { y: 4 }),
    ...(amount ? [text(amount, { size: 41, over: 'wood', y: -57 })] : []),
    has(RewardCard, { reward }),
  );
  node.run(seq(wait(0.35 + place * 0.15), to(0.35, { scale: 1 }, easings.backOut)));
  return node;
}

function award({ occasion, value }: ValueUpContent): Node {
  const node = tree(
    'award',
    { y: 130 },
    picture('resources/common/glow', { width: 620, height: 620, opacity: 200 }),
    ...awards[occasion](String(value)),
  );
  Object.assign(node, { scale: 0, angle: 30 });
  const swell = (scale: number) => to(0.8, { scale }, easings.sineInOut);
  node.run(seq(to(0.45, { scale: 1, angle: 0 }, easings.backOut), forever(seq(swell(1.04), swell(1)))));
  return node;
}

function light(): Node {
  const node = picture('rewards/sunburst', { y: 150, width: 1700, height: 1700, opacity: 150 });
  node.run(forever(by(40, { angle: -360 })));
  return node;
}

/** The height after which the picture of the confetti repeats. */
const RAIN = 900;

/** Builds confetti that falls for as long as the window is open. */
function paperRain(): Node {
  const paper = tiled('rewards/confetti', { anchorY: 0, opacity: 0 });
  paper.run(to(0.3, { opacity: 255 }));
  paper.run(forever(seq(by(6, { y: -RAIN }), by(0, { y: RAIN }))));
  const sky = tree('sky', {}, covering, paper);
  sky.on('size', () => {
    paper.setSize(sky.width, sky.height + RAIN);
    paper.y = -sky.height / 2;
  });
  return sky;
}

/** A hint for windows that are closed by a tap anywhere. */
export function tapHint(): Node {
  const words = text({ key: 'window.tap_anywhere_to_continue' }, { size: 40, over: 'ink' });
  const fade = (opacity: number) => to(0.9, { opacity }, easings.sineInOut);
  words.run(forever(seq(fade(215), fade(255))));
  return tree('hint', { width: 600, height: 40 }, aligned({ bottom: 236, centerX: 0 }), words);
}

/** A celebration with confetti, the new value and the rewards. It has no buttons. */
export const valueUpLayout = drawnLayout<ValueUpContent, 'occasion'>(
  'windows/layouts/level-up/content',
  (content) => [
    light(),
    paperRain(),
    award(content),
    row({ gap: 20, y: -250 }, ...content.rewards.map(rewardCard)),
    tapHint(),
  ],
  () => tree('content', {}, covering, has(Celebration)),
);
