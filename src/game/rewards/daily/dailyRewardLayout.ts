import { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, seq, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { picture, tree } from '#engine/scenes/tree';
import { pointedAt } from '#game/kit/cursor/pointedAt';
import { bar } from '#game/kit/pieces/bars';
import { card, type CardFace } from '#game/kit/pieces/cards';
import { grid, row } from '#game/kit/pieces/layouts';
import { flag } from '#game/kit/pieces/marks';
import { icon, reward } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { BounceAnimation } from '#game/kit/tweens/gestures';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { Reward } from '#game/player/Reward';
import { prizeOf } from '../view/Prize';

export interface DailyRewardContent {
  /** The rewards of seven days. The last day has a larger card. */
  readonly days: readonly (readonly Reward[])[];
  /** The index of the present day. */
  readonly today: number;
  /** Whether the player has just taken the reward of this day. */
  readonly isTaken: boolean;
  /** The number of days on which the player has taken a reward. They do not have to be in a row. */
  readonly visits: number;
  readonly milestones: readonly Milestone[];
  /** Gives the player the rewards of this day, which fly out of their card. */
  readonly take: (card: Node) => unknown;
}

export interface Milestone {
  /** The number of visits after which the player gets these rewards. */
  readonly visits: number;
  readonly rewards: readonly Reward[];
}

/** Seconds in which the bar grows by a visit. */
export const GROWTH = 0.3;

function pop(node: Node, delay = 0): Node {
  node.scale = 0;
  node.run(seq(wait(delay), to(0.3, { scale: 1 }, easings.backOut)));
  return node;
}

const size = (isLarge: boolean) => ({ width: isLarge ? CONTENT_WIDTH : 181, height: 196 });

const things = (rewards: readonly Reward[], size: number, fields: Partial<Node>): Node =>
  row(
    { gap: 32, ...fields },
    ...rewards.map(prizeOf).map(({ picture, amount }) => reward(picture, { amount, size })),
  );

function todayCard(rewards: readonly Reward[], isLarge: boolean, take: DailyRewardContent['take']): Node {
  const rays = picture('resources/common/rays', { width: 176, height: 176 });
  rays.run(forever(by(5, { angle: -360 })));
  const prizes = things(rewards, 128, { y: -4 });
  const bounce = { delay: 1, duration: 1.5, scaleFactor: 0.07, bounceCount: 2 };
  prizes.run(forever(new BounceAnimation(prizes, bounce)));
  const node = card(
    'gold',
    { ...size(isLarge), zIndex: 1, click: () => take(node) },
    rays,
    prizes,
    flag({ key: 'window.daily_reward.today' }, 'orange', { y: 88 }),
    pointedAt(),
  );
  return node;
}

type DayState = 'received' | 'new' | 'later';

const faceOf = (state: DayState, isLarge: boolean): CardFace => {
  if (state !== 'later') return 'green';
  return isLarge ? 'purple' : 'cream';
};

function otherCard(rewards: readonly Reward[], day: number, state: DayState, isLarge: boolean): Node {
  const isReceived = state !== 'later';
  const key = isReceived ? 'window.daily_reward.item_received_title' : 'window.daily_reward.item_title';
  const tick = icon(signs.tick, 72, { x: size(isLarge).width / 2 - 34, y: -70 });
  return card(
    faceOf(state, isLarge),
    size(isLarge),
    things(rewards, 108, { y: -16, opacity: isReceived ? 120 : 255 }),
    text({ key, params: { number: day + 1 } }, { size: 28, y: 70, isQuiet: !isReceived }),
    ...(isReceived ? [state === 'new' ? pop(tick) : tick] : []),
  );
}

/** The progress to the extra rewards for many visits. */
function journey({ visits, milestones, isTaken }: DailyRewardContent): Node {
  const goal = Math.max(1, ...milestones.map((milestone) => milestone.visits));
  const width = CONTENT_WIDTH - 72;
  const way = bar((isTaken ? visits - 1 : visits) / goal, { width, face: 'gold', y: -8 });
  new Tween(way.need(ProgressBar)).add(to(GROWTH, { progress: visits / goal }, easings.quadIn)).start();
  const stop = ({ visits: at, rewards: [first] }: Milestone): Node => {
    const isReached = at <= visits;
    const tick = icon(signs.tick, 48, { y: 44 });
    return tree(
      `visit-${at}`,
      { x: (at / goal - 0.5) * width, y: 6 },
      ...(first ? [icon(prizeOf(first).picture, 68, { y: 42, opacity: isReached ? 120 : 255 })] : []),
      ...(isReached ? [isTaken && at === visits ? pop(tick, GROWTH) : tick] : []),
      text(String(at), { size: 26, y: -54, isQuiet: !isReached }),
    );
  };
  return tree('journey', { width: CONTENT_WIDTH, height: 144 }, way, ...milestones.map(stop));
}

const stateOf = (day: number, { today, isTaken }: DailyRewardContent): DayState => {
  if (day === today && isTaken) return 'new';
  return day < today ? 'received' : 'later';
};

/** The rewards of seven days and, below them, the progress to the extra rewards. */
export const dailyRewardLayout = drawnLayout<DailyRewardContent>(
  'windows/layouts/daily-reward/content',
  (content) => {
    const { days, today, isTaken, take } = content;
    const cards = days.map((rewards, day) => {
      const isLarge = day === days.length - 1;
      return day === today && !isTaken
        ? todayCard(rewards, isLarge, take)
        : otherCard(rewards, day, stateOf(day, content), isLarge);
    });
    const visits = { key: 'window.daily_reward.visits', params: { days: content.visits } } as const;
    return [
      grid(3, {}, ...cards.slice(0, -1)),
      ...cards.slice(-1),
      text(visits, { size: 28, isQuiet: true }),
      journey(content),
    ];
  },
);
