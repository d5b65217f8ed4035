import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import type { TextKey } from '#framework/i18n/TextKeys';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { TimerComponent } from '#framework/ui/TimerComponent';
import { pointedAt } from '#game/kit/cursor/pointedAt';
import { bar } from '#game/kit/pieces/bars';
import { button } from '#game/kit/pieces/buttons';
import { card, type CardFace } from '#game/kit/pieces/cards';
import { grid } from '#game/kit/pieces/layouts';
import { badge, countdown } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { text, type Words } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { Emotion } from '#game/people/emotions';
import { says } from '#game/people/says';
import type { Reward } from '#game/player/Reward';
import { prizeOf } from '#game/rewards/view/Prize';

/** One target of the coin event. */
export interface Stage {
  readonly coins: number;
  readonly goal: number;
  readonly rewards: readonly Reward[];
}

/** What the character in the window says, and with which emotion. */
export type Speech = readonly [emotion: Emotion, key: TextKey];

export interface CoinEventContent {
  readonly phase: 'coming' | 'active' | 'done';
  readonly speech: Speech;
  readonly stages: readonly Stage[];
  /** Seconds until the event begins or ends. */
  readonly getTime: () => number;
  /** Opens the board. */
  readonly play: Click;
  /** Whether a hand points at the button, for players who see the event for the first time. */
  readonly isNew: boolean;
}

const TEXTS = 'meta.events.moneyDash.window';

/**
 * Shows several rewards in a diagonal row with the first one in front. The row fits into a square of the given size.
 */
function heap(rewards: readonly Reward[], size: number, fields: Partial<Node>): Node {
  const last = rewards.length - 1;
  const [each, spread] = last > 0 ? [size * 0.68, size * 0.36] : [size, 0];
  const things = rewards.map((reward, i) => {
    const x = (i / Math.max(1, last) - 0.5) * spread;
    return icon(prizeOf(reward).picture, each, { x, y: x * 0.8 });
  });
  return tree('heap', fields, ...things.reverse());
}

const isDone = ({ coins, goal }: Stage): boolean => coins >= goal;

/** The first stage that is not done, or else the last one. */
function stageAtHand(stages: readonly Stage[]): number {
  const open = stages.findIndex((stage) => !isDone(stage));
  return open < 0 ? stages.length - 1 : open;
}

function stageCard(stage: Stage, place: number, { stages, phase }: CoinEventContent): Node {
  const isWon = isDone(stage);
  const isHere = phase === 'active' && !isWon && place === stageAtHand(stages);
  const isLast = place === stages.length - 1;
  const face: CardFace = isWon ? 'green' : isHere ? 'gold' : isLast ? 'purple' : 'sand';
  return card(
    face,
    { width: 104, height: 112 },
    heap(stage.rewards, 96, { y: 4, opacity: isWon ? 130 : 255 }),
    ...(isWon ? [icon(signs.tick, 52, { x: 28, y: -32 })] : []),
    ...(isHere ? [badge('!', 'red', { x: 38, y: 44, scale: 0.9 })] : []),
  );
}

function clock(key: TextKey, getTime: () => number, fields: Partial<Node>): Node {
  const node = countdown({ key, params: { value: getTime() } }, fields);
  const i18nLabel = node.findComponent(I18NLabel);
  node.addComponent(TimerComponent, { i18nLabel, tick: 1 }).setTimer({ getTime });
  return node;
}

const ground = (...parts: readonly Node[]): Node =>
  card('gold', { width: CONTENT_WIDTH, height: 188 }, ...parts);

const announcement = ({ getTime }: CoinEventContent): Node =>
  ground(
    icon('resources/offers/widgets/money-dash', 132, { x: -190 }),
    clock(`${TEXTS}.soon`, getTime, { x: 70, scale: 1.2 }),
  );

function stagePanel({ phase, stages, getTime }: CoinEventContent): Node {
  const place = stageAtHand(stages);
  const { coins = 0, goal = 1, rewards = [] } = stages[place] ?? {};
  const title: Words =
    phase === 'done'
      ? { key: `${TEXTS}.eventCompleted` }
      : { key: `${TEXTS}.stage`, params: { number: place + 1 } };
  const meter = bar(
    coins / goal,
    { words: `${coins} / ${goal}`, face: 'gold', width: 306, x: -24, y: -24 },
    has(TargetComponent, { key: 'moneyDashWindowProgressBar' }),
  );
  return ground(
    text(title, { size: 36, over: 'orange', x: -248, y: 52, anchorX: 0 }),
    ...(phase === 'done' ? [] : [clock(`${TEXTS}.eventWillEndIn`, getTime, { x: 248, y: 52, anchorX: 1 })]),
    icon(signs.coin, 76, { x: -226, y: -24 }),
    meter,
    heap(rewards, 124, { x: 212, y: -26 }),
  );
}

/** The window of the coin event: the neighbour's words, the current stage, and all stages. */
export const coinEventLayout = drawnLayout<CoinEventContent>(
  'windows/layouts/money-dash/content',
  (content) => {
    const { phase, speech, stages, play, isNew } = content;
    const [emotion, key] = speech;
    const neighbour = says('lott', emotion, { key });
    neighbour.addComponent(TargetComponent, { key: 'moneyDashWindowCharacter' });
    neighbour.child('speech').addComponent(TargetComponent, { key: 'moneyDashWindowBalloon' });
    const go = () =>
      button(
        { key: `${TEXTS}.buttonStart` },
        { click: play, width: 320, height: 112, size: 44 },
        has(TargetComponent, { key: 'moneyDashWindowButtonGo' }),
        ...(isNew ? [pointedAt()] : []),
      );
    return [
      neighbour,
      phase === 'coming' ? announcement(content) : stagePanel(content),
      grid(5, { gap: 14 }, ...stages.map((stage, i) => stageCard(stage, i, content))),
      ...(phase === 'active' ? [go()] : []),
    ];
  },
);
