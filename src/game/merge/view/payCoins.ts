import { asset } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, call, destroySelf, par, scaleBy, seq, to, wait } from '#engine/runs/steps';
import { has, tree } from '#engine/scenes/tree';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { icon } from '../../kit/pictures';
import { signs } from '../../kit/signs';

const { backIn, backOut, bounceOut, cubicIn, sineInOut, sineOut } = easings;
const COINS = 6;

/**
 * Coins burst out of a button and fly into their counter, which shows the new sum when they are there. The player has
 * the amount already.
 */
export async function payCoins(
  from: Node,
  counter: Node,
  { amount, onCoin }: { amount: number; onCoin: () => void },
): Promise<void> {
  const air = counter.parent!;
  const [source, target] = [from.placeIn(air), counter.position];
  from.stopRuns();
  from.run(to(0.15, { scale: 0 }, backIn));
  air.addChild(sparkles(source));
  // The more there is, the longer it rings.
  const ringing = Math.min(3, Math.max(1, Math.ceil(Math.log2(amount))));
  const flights = Array.from({ length: COINS }, (_, i) => {
    const node = coin(i, source);
    air.addChild(node);
    const land = call(() => i < ringing && onCoin());
    return node.run(seq(wait(i * 0.08), fly(i, target), land, destroySelf())).done;
  });
  await Promise.all(flights);
  await counter.need(CountableUserItemComponent).add({ amount });
  counter.run(seq(to(0.08, { scale: 1.12 }, sineOut), to(0.2, { scale: 1 }, backOut)));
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

const coin = (i: number, position: Vec2): Node =>
  icon(signs.coin, 62, { name: `coin-${i}`, position, scale: 0.5, opacity: 0 });

/** Up and aside, down with two bounces, and off to the counter. */
function fly(i: number, position: Vec2) {
  const [aside, drop] = [(i - (COINS - 1) / 2) * 44, (i % 3) * 14 - 14];
  const fountain = par(
    to(0.045, { opacity: 255 }),
    seq(to(0.3, { scale: 1.25 }, sineInOut), to(0.6, { scale: 1 }, sineInOut)),
    by(0.9, { x: aside }, sineOut),
    seq(by(0.3, { y: 140 + drop }, sineOut), by(0.6, { y: -140 }, bounceOut)),
  );
  const flight = par(
    to(0.48, { position }, cubicIn),
    seq(scaleBy(0.29, 1.2, sineInOut), to(0.19, { scale: 0.8 }, sineInOut)),
    seq(wait(0.465), to(0.015, { opacity: 0 })),
  );
  return seq(fountain, flight);
}
