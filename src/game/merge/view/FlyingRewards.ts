import type { Price } from '#board/components/ResourceComponents';
import type { Step } from '#engine/runs/Step';
import { asset } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, call, destroySelf, par, scaleBy, seq, to, wait } from '#engine/runs/steps';
import { has, tree } from '#engine/scenes/tree';
import { icon } from '../../kit/pictures';
import type { CountedItem, UserItemPresenter } from '../../presenters/UserItemPresenter';

const { backOut, bounceOut, cubicIn, sineInOut, sineOut } = easings;
/** Seconds between two that set off. */
const INTERVAL = 0.08;
const MOST = 6;

const itemOf = ({ type, amount }: Price): CountedItem => {
  const [spec = '', name = ''] = type.split('/');
  return { spec, name, amount };
};

/** What the player gets flies into its counter. The player has it at once, but it is counted when it is there. */
export class FlyingRewards {
  constructor(private readonly counters: Pick<UserItemPresenter, 'getWidget' | 'add'>) {}

  /** Leaves a reward out of its counter until it has been paid. */
  hold(price: Price): void {
    void this.counters.getWidget(itemOf(price))?.sub(price);
  }

  /** Bursts out of a node into the counter, which begins to count when the first piece is there. */
  async pay(price: Price, from: Node, appear: Appearance = spill): Promise<void> {
    const { type, amount } = price;
    const purse = this.counters.getWidget(itemOf(price))?.node;
    const air = purse?.parent;
    if (!air || amount <= 0) return;
    const source = from.placeIn(air);
    air.addChild(sparkles(source));
    const count = Math.min(MOST, amount);
    const flights = Array.from({ length: count }, (_, i) => {
      const token = icon(`resources/user-items/${type}`, 62, { position: source, scale: 0.5, opacity: 0 });
      air.addChild(token);
      const land = call(() => i === 0 && this.counters.add(itemOf(price)));
      const steps = [wait(i * INTERVAL), appear(i, count), fly(purse.position), land, destroySelf()];
      return token.run(seq(...steps)).done;
    });
    await Promise.all(flights);
    purse.run(seq(to(0.08, { scale: 1.12 }, sineOut), to(0.2, { scale: 1 }, backOut)));
  }
}

const sparkles = (position: Vec2): Node =>
  tree(
    'sparkles',
    { position },
    has(ParticleSystem, {
      frame: asset('merge/images/board/sparkle', 'texture'),
      ...{ total: 10, emissionRate: 2000, duration: 0.03, life: 0.55, removeWhenDone: true },
      ...{ startSize: 34, endSize: 12, startRadius: 34, endRadius: 110 },
      posVar: { x: 8, y: 8 },
    }),
  );

/** How one of several things comes out before it flies away. */
type Appearance = (i: number, count: number) => Step;

/** How far from the middle of the row. */
const offset = (i: number, count: number): number => (i - (count - 1) / 2) * 44;

/** Just aside: the player has tapped for it, and goes on tapping. */
const spill: Appearance = (i, count) =>
  par(
    to(0.05, { opacity: 255 }),
    to(0.22, { scale: 1 }, backOut),
    by(0.22, { x: offset(i, count) * 0.6, y: i % 2 ? 34 : 10 }, sineOut),
  );

/** Up and aside, and down with two bounces: there is something to celebrate. */
export const fountain: Appearance = (i, count) =>
  par(
    to(0.045, { opacity: 255 }),
    seq(to(0.3, { scale: 1.25 }, sineInOut), to(0.6, { scale: 1 }, sineInOut)),
    by(0.9, { x: offset(i, count) }, sineOut),
    seq(by(0.3, { y: 126 + (i % 3) * 14 }, sineOut), by(0.6, { y: -140 }, bounceOut)),
  );

const fly = (position: Vec2): Step =>
  par(
    to(0.48, { position }, cubicIn),
    seq(scaleBy(0.29, 1.2, sineInOut), to(0.19, { scale: 0.8 }, sineInOut)),
    seq(wait(0.465), to(0.015, { opacity: 0 })),
  );
