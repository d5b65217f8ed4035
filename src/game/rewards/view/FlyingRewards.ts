import type { RewardEntry } from '#board/tasks/Task';
import type { Step } from '#engine/runs/Step';
import { seenIn } from '#engine/drawing/stage';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { emerge, hop, swell, vanish } from '#engine/runs/motions';
import { by, call, destroySelf, par, seq, to, wait } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import { SceneComponent } from '#framework/scenes/SceneComponent';
import { UserItemSpec } from '#game/player/UserItemConfig';
import type { CountedItem, UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { stars } from '#game/kit/effects/effects.prefab';
import { PrefabAnimationCreator } from '#game/kit/effects/PrefabAnimationCreator';
import { playEffect } from '#game/kit/effects/playEffect';
import type { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import { SlideAnimation } from '#game/kit/tweens/appearances';
import { acceptReward } from './acceptReward';
import { dropReward } from './dropReward.prefab';
import { RewardNodeGenerator } from './RewardNodeGenerator';

const { backOut, cubicIn, sineOut } = easings;
/** Seconds between two that set off. */
const INTERVAL = 0.08;

/**
 * Lets rewards fly to their counters, and board items to the storage or to the button that leads there. The
 * player already has the rewards; the counters change when they arrive.
 */
export class FlyingRewards {
  constructor(
    private readonly counters: Pick<UserItemPresenter, 'getWidget' | 'add'>,
    private readonly effects: Pick<RewardVFXDecorator, 'addVFX'>,
  ) {}

  /** Where such a reward flies; `null` if the scene has no place for it. */
  goalOf(reward: RewardEntry): Node | null {
    if (reward.type === UserItemSpec.Entities)
      return scenes.current.findComponent(SceneComponent)?.getHolder('storage') ?? null;
    return this.counters.getWidget(itemOf(reward))?.node ?? null;
  }

  /** Leaves a reward out of its counter until it has been paid. */
  hold(reward: RewardEntry): void {
    const item = itemOf(reward);
    void this.counters.getWidget(item)?.hold(item);
  }

  /**
   * Bursts out of a node into the counter, which begins to count when the first piece is there. What the scene does not
   * count rises and fades.
   */
  async pay(reward: RewardEntry, from: Node, appear: Appearance = spill): Promise<void> {
    const item = itemOf(reward);
    const purse = this.goalOf(reward);
    const air = scenes.find('Canvas') ?? purse?.parent;
    if (!air || item.amount <= 0) return;
    playEffect(stars, air, seenIn(air, from));
    const generator = new RewardNodeGenerator({ getParent: () => air, nodeGroup: 'highlight' });
    const leave = purse ? fly(seenIn(air, purse)) : rise;
    const flights = generator.generate([{ ...reward, source: from }]).map(({ node }, i, { length }) => {
      node.scale = 0.5;
      const land = call(() => i === 0 && this.counters.add(item));
      const steps = [wait(i * INTERVAL), appear(i, length, node), leave, land, destroySelf()];
      return node.run(seq(...steps)).done;
    });
    await Promise.all(flights);
    if (!purse) return;
    this.effects.addVFX(item, { fireworks: purse }).fireworks?.run();
    acceptReward(reward, purse).start();
  }
}

const itemOf = ({ type: spec, name, amount = 1 }: RewardEntry): CountedItem => ({ spec, name, amount });

/** The first movement of one of several pieces, before it flies to its goal. */
export type Appearance = (i: number, count: number, node: Node) => Step;

/** Distance from the middle of the row. */
const offset = (i: number, count: number): number => (i - (count - 1) / 2) * 44;

/** A short movement aside, for rewards that the player gets by tapping again and again. */
const spill: Appearance = (i, count) =>
  par(
    to(0.05, { opacity: 255 }),
    to(0.22, { scale: 1 }, backOut),
    by(0.22, { x: offset(i, count) * 0.6, y: i % 2 ? 34 : 10 }, sineOut),
  );

/** Up, and down with two bounces, for rewards that are celebrated. */
export const fountain: Appearance = (i, count) => {
  const rise = 126 + (i % 3) * 14;
  return par(emerge(0.9, 1.25, 1), by(0.9, { x: offset(i, count) }, sineOut), hop(0.9, rise, rise - 140));
};

const sparks = new PrefabAnimationCreator({
  prefab: dropReward,
  animationKey: 'particles',
  scaleFactor: 0.75,
});

/** Aside, with sparks, for what the player has bought or gets for a task of the house. */
export const drop: Appearance = (_i, _count, node) => {
  node.scale = 1;
  const shower = call(() =>
    inBackground(sparks.create({ parentNode: node, position: node.toWorld() }).run()),
  );
  return par(new SlideAnimation(node), shower);
};

/** To its goal, where it vanishes. */
export const fly = (position: Vec2): Step =>
  par(
    to(0.48, { position }, cubicIn),
    swell(0.48, { factor: 1.2, share: 0.6, scale: { x: 0.8, y: 0.8 } }),
    vanish(0.48, 0.03),
  );

const rise: Step = par(by(0.8, { y: 90 }, sineOut), vanish(0.8, 0.5));
