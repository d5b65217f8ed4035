import { asset } from '#engine/assets/bundles';
import type { PicturePath } from '#engine/assets/PicturePaths';
import { MotionStreak } from '#engine/drawing/MotionStreak';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Vec2 } from '#engine/geometry';
import type { TouchEvent } from '#engine/input/TouchEvent';
import { easings } from '#engine/runs/easings';
import { forever, jumpTo, seq, to } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { item } from '#game/kit/pieces/pictures';
import type { Exhibit } from '../Exhibit';

const texture = (path: PicturePath) => asset(path, 'texture');

/** Stars that fly apart once. Their node is destroyed at the end. */
const burst = (position: Vec2) =>
  tree(
    'burst',
    { position },
    has(ParticleSystem, {
      frame: texture('merge/images/board/sparkle'),
      total: 24,
      emissionRate: 400,
      duration: 0.06,
      life: 0.8,
      removeWhenDone: true,
      startSize: 54,
      endSize: 10,
      endRadius: 200,
      posVar: { x: 50, y: 50 },
    }),
  );

/** Moves back and forth on two curves, without an end. */
const flight = (reach: number, high: number) =>
  forever(
    seq(
      jumpTo(2, { x: reach, y: high }, 120),
      to(0.6, { scaleX: -1 }, easings.sineInOut),
      jumpTo(2, { x: -reach, y: high }, -120),
      to(0.6, { scaleX: 1 }, easings.sineInOut),
    ),
  );

export const particles: Exhibit = {
  title: 'Particles',
  icon: 'resources/common/star',
  hint: 'Touch anywhere and draw: sparkles stay where they were sent out.',
  build() {
    const comet = picture(
      'resources/common/star',
      { x: -230, y: 360, width: 70, height: 68 },
      has(ParticleSystem, {
        frame: texture('resources/common/glow'),
        total: 90,
        emissionRate: 60,
        life: 1,
        startSize: 40,
        endSize: 4,
        endRadius: 46,
      }),
    );
    comet.run(flight(230, 360));
    const plane = item(
      'delivery-1',
      110,
      { x: -230, y: 80 },
      has(MotionStreak, { texture: texture('resources/common/white'), width: 26, fade: 0.5 }),
    );
    plane.run(flight(230, 80));
    const spout = tree(
      'spout',
      { x: 20, y: -250 },
      has(ParticleSystem, {
        frame: texture('merge/images/board/bubble'),
        total: 40,
        emissionRate: 8,
        life: 2.5,
        startSize: 14,
        endSize: 60,
        endRadius: 260,
        posVar: { x: 60, y: 10 },
      }),
    );
    const whale = item('diving-underwater-5', 190, { y: -350 });
    const sway = (angle: number) => to(1, { angle }, easings.sineInOut);
    whale.run(forever(seq(sway(5), sway(-5))));

    const page = tree('particles', { width: 2400, height: 1600 }, spout, whale, comet, plane);
    const spray = ({ touch }: TouchEvent) => page.addChild(burst(touch.at(page)));
    let last: Vec2 = { x: 0, y: 0 };
    page.on('touch-start', (event: TouchEvent) => {
      last = event.touch.location;
      spray(event);
    });
    page.on('touch-move', (event: TouchEvent) => {
      const { x, y } = event.touch.location;
      if (Math.hypot(x - last.x, y - last.y) < 60) return;
      last = { x, y };
      spray(event);
    });
    return page;
  },
};
