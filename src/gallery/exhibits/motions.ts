import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import type { Tween } from '#engine/runs/Tween';
import { tree } from '#engine/scenes/tree';
import { rewardEffects } from '#game/kit/effects/rewardEffects';
import { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import { card } from '#game/kit/pieces/cards';
import { counter } from '#game/kit/pieces/counters';
import { grid } from '#game/kit/pieces/layouts';
import { icon, item } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { DropAnimation, HideAnimation, ShowAnimation, SlideAnimation } from '#game/kit/tweens/appearances';
import {
  AcceptAnimation,
  BounceAnimation,
  JellyJumpAnimation,
  ShakeAnimation,
} from '#game/kit/tweens/gestures';
import { TweenBuilder } from '#game/kit/tweens/TweenBuilder';
import type { Exhibit } from '../Exhibit';

const range = { x: 40, y: 40 };

/** The gestures. Each begins with the usual place and size of the node. */
const gestures: Readonly<Record<string, (thing: Node) => Tween>> = {
  accept: (thing) => new AcceptAnimation(thing),
  bounce: (thing) => new BounceAnimation(thing, { bounceCount: 2, scaleFactor: 0.3 }),
  'jelly jump': (thing) => new JellyJumpAnimation(thing),
  shake: (thing) => new ShakeAnimation(thing),
  drop: (thing) => new DropAnimation(thing, { range }),
  slide: (thing) => new SlideAnimation(thing, { range }),
  show: (thing) => new ShowAnimation(thing, { scaleIn: true }),
  hide: (thing) => new HideAnimation(thing, { scaleIn: true }).add(to(0.3, { scale: 1, opacity: 255 })),
};

function stage([name, animate]: [string, (typeof gestures)[string]]): Node {
  const home = { x: 0, y: 22, scale: 1, angle: 0, opacity: 255 };
  const thing = item('tool-box-4', 96, home);
  const play = () => {
    thing.stopRuns();
    Object.assign(thing, home);
    animate(thing).start();
  };
  return card('cream', { width: 156, height: 168, click: play }, thing, text(name, { size: 22, y: -54 }));
}

const effects = new RewardVFXDecorator(rewardEffects);

/** Lets a reward appear on its chest and fly to the counter, which swings. */
async function give(name: string, from: Node, purse: Node): Promise<void> {
  const air = purse.parent!;
  const reward = tree(
    'reward',
    { position: from.placeIn(air) },
    icon(`resources/user-items/resources/${name}`, 80),
  );
  air.addChild(reward);
  const { trail, fireworks } = effects.addVFX(
    { spec: 'resources', name },
    { trail: reward, fireworks: purse },
  );
  await TweenBuilder.create(reward).show().delay(0.1).run();
  trail?.run();
  await TweenBuilder.create(reward).moveBezier(purse).run();
  reward.destroy();
  fireworks?.run();
  await TweenBuilder.create(purse).accept().run();
}

export const motions: Exhibit = {
  title: 'Motions',
  icon: 'resources/common/film',
  hint: 'The gestures of the interface: touch a card. Touch a counter to get something.',
  build() {
    const chest = item('chest-1', 150, { y: 60 });
    const purses = ['coin', 'crystal', 'experience'].map((name, i) => {
      const click = () => give(name, chest, purse);
      const purse = counter(`resources/user-items/resources/${name}`, '5', {
        x: (i - 1) * 200,
        y: 370,
        click,
      });
      return purse;
    });
    const cards = Object.entries(gestures).map(stage);
    return tree('motions', {}, chest, grid(4, { gap: 12, y: -230 }, ...cards), ...purses);
  },
};
