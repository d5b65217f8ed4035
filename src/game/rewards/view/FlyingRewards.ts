import type { Animation } from '#board/animations/Animation';
import { ChainAnimation, GroupAnimation } from '#board/animations/CompositeAnimation';
import type { RewardEntry } from '#board/tasks/Task';
import {
  FountainAnimation,
  type MoveOptions,
  MoveToNodeAnimation,
  MoveToPositionAnimation,
} from '#board/view/animations/flights';
import { ShowAnimation } from '#board/view/animations/itemAnimations';
import { TweenAnimation } from '#board/view/animations/NodeAnimation';
import { Random } from '#core/random/Random';
import { seenIn } from '#engine/drawing/stage';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { vanish } from '#engine/runs/motions';
import { by, call, destroySelf, par, seq, to, wait } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import { itemTargets } from '#game/actions/scenarios/targets';
import { stars } from '#game/kit/effects/effects.prefab';
import { playEffect } from '#game/kit/effects/playEffect';
import { PrefabAnimationCreator } from '#game/kit/effects/PrefabAnimationCreator';
import type { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import { SlideAnimation } from '#game/kit/tweens/appearances';
import type { CountedItem, UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { acceptReward } from './acceptReward';
import { dropReward } from './dropReward.prefab';
import { RewardNodeGenerator, type ShownReward } from './RewardNodeGenerator';

const { cubicIn, sineOut } = easings;
/** Seconds between the starts of two pieces. */
const INTERVAL = 0.1;

/**
 * Lets rewards fly to their counters. A reward without a counter flies to the place where the player finds it, or to
 * the button that leads there. The player has received the rewards before, but the counters change only when they
 * arrive.
 */
export class FlyingRewards {
  /** The counters are asked for each time, since a late purchase may arrive in another scene than it began in. */
  constructor(
    private readonly getCounters: () => Pick<UserItemPresenter, 'getWidget' | 'hold' | 'add'> | null,
    private readonly effects: Pick<RewardVFXDecorator, 'addVFX'>,
  ) {}

  /** Returns the node to which a reward flies, or `null` if the scene has none. */
  goalOf(reward: RewardEntry): Node | null {
    const item = itemOf(reward);
    return this.getCounters()?.getWidget(item)?.node ?? itemTargets(item)?.[0] ?? null;
  }

  /** Leaves a reward out of its counter until `pay` is called for it. */
  hold(reward: RewardEntry): void {
    this.getCounters()?.hold(itemOf(reward));
  }

  /**
   * Lets rewards fly from a node, or each from its own source, piece after piece. A counter changes when the last piece
   * arrives. If the scene has no goal for a reward, the reward rises and fades out.
   */
  async pay(rewards: readonly ShownReward[], from: Node, appear: Appearance = spill): Promise<void> {
    let sent = 0;
    const flights = rewards.map(({ source = from, ...reward }) => {
      const pieces = this.#createPieces(reward, source);
      const delay = sent * INTERVAL;
      sent += pieces.length;
      return this.#fly(reward, pieces, delay, appear);
    });
    await Promise.all(flights);
  }

  #createPieces(reward: RewardEntry, source: Node): readonly Node[] {
    const air = scenes.find('Canvas') ?? this.goalOf(reward)?.parent;
    if (!air) return [];
    const generator = new RewardNodeGenerator({ getParent: () => air, nodeGroup: 'foreground' });
    const pieces = generator.generate([{ ...reward, source }]);
    if (pieces.length > 0) playEffect(stars, air, seenIn(air, source));
    return pieces.map(({ node }) => node);
  }

  async #fly(reward: RewardEntry, pieces: readonly Node[], delay: number, appear: Appearance): Promise<void> {
    if (pieces.length === 0) return;
    const [item, goal] = [itemOf(reward), this.goalOf(reward)];
    const flights = pieces.map((node, i, { length }) => {
      const { trail } = this.effects.addVFX(item, { trail: node });
      const land = call(() => i === length - 1 && this.getCounters()?.add(item));
      return new ChainAnimation([
        new TweenAnimation(
          node,
          seq(
            wait(delay + i * INTERVAL),
            call(() => trail?.run()),
          ),
        ),
        appear(node, length),
        goal ? new MoveToNodeAnimation(node, goal, toCounter) : new TweenAnimation(node, rise),
        new TweenAnimation(node, seq(land, destroySelf())),
      ]);
    });
    await new GroupAnimation(flights).run();
    if (!goal) return;
    this.effects.addVFX(item, { fireworks: goal }).fireworks?.run();
    acceptReward(reward, goal).start();
  }
}

const itemOf = ({ type: spec, name, amount = 1 }: RewardEntry): CountedItem => ({ spec, name, amount });

/** The first movement of one of several pieces, before it flies to its goal. */
export type Appearance = (node: Node, count: number) => Animation;

/** Seconds of a short movement to the side. */
const SPILL = 0.22;

/** For rewards that the player gets with each of many taps. */
const spill: Appearance = (node, count) => {
  const random = new Random();
  // More pieces need more room. A single one stays where it is.
  const range = Math.log2(count) * 30;
  const aside = () => random.getFloat(-range, range);
  const place = { x: node.x + aside(), y: node.y + aside() };
  node.angle = -30;
  return new GroupAnimation([
    new ShowAnimation(node, { duration: SPILL, scaleIn: true }),
    new MoveToPositionAnimation(node, place, { duration: SPILL, easing: sineOut }),
  ]);
};

/** For rewards that are celebrated. */
export const fountain: Appearance = (node) => new FountainAnimation(node, { duration: 0.9 });

const sparks = new PrefabAnimationCreator({
  prefab: dropReward,
  animationKey: 'particles',
  scaleFactor: 0.75,
});

/** Moves pieces aside with sparks, for purchases and for rewards of tasks in the house. */
export const drop: Appearance = (node) => {
  const shower = call(() =>
    inBackground(sparks.create({ parentNode: node, position: node.toWorld() }).run()),
  );
  return new TweenAnimation(node, par(new SlideAnimation(node), shower));
};

/** The flight of a reward to its counter, where it fades out. */
export const toCounter: MoveOptions = {
  duration: 0.48,
  easing: cubicIn,
  scaleMiddle: 1.2,
  angle: 20,
  fadeOut: true,
};

const rise = par(by(0.8, { y: 90 }, sineOut), to(0.8, { angle: 0 }), vanish(0.8, 0.5));
