import type { PictureIn } from '#engine/assets/PicturePaths';
import type { Size } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { by, jumpTo, par, seq, to, wait } from '#engine/runs/steps';
import { icon } from '#game/kit/pieces/pictures';
import { random } from '#system/random';
import { particles } from './particles';
import { defineEffect } from './PrefabAnimationViewComponent';

const between = (from: number, to: number): number => from + random() * (to - from);

/** A picture that flies up, turns and disappears. */
function tossed(name: PictureIn<'meta/tools'>, { width, height }: Size, reach: number): Node {
  const start = { x: between(-0.4, 0.4) * width, y: between(-0.3, 0.2) * height };
  const side = start.x < 0 ? -1 : 1;
  const goal = { x: start.x + side * between(0.4, 1) * reach, y: start.y + between(-0.5, 0.6) * reach };
  const piece = icon(`meta/tools/${name}`, between(30, 54), { ...start, angle: between(0, 360), opacity: 0 });
  const duration = between(0.7, 1.2);
  piece.run(
    seq(
      wait(between(0, 0.35)),
      par(
        to(0.08, { opacity: 255 }),
        jumpTo(duration, goal, between(50, 130)),
        by(duration, { angle: between(-320, 320) }),
        seq(wait(duration * 0.7), to(duration * 0.3, { opacity: 0 })),
      ),
    ),
  );
  return piece;
}

const several = (
  count: number,
  names: readonly PictureIn<'meta/tools'>[],
  size: Size,
  reach: number,
): Node[] => Array.from({ length: count }, (_, i) => tossed(names[i % names.length]!, size, reach));

const clouds = ({ width, height }: Size, duration: number): Node =>
  particles(
    'cloud',
    { x: 0, y: 0 },
    {
      total: 14,
      emissionRate: 26,
      duration,
      life: 0.9,
      startSize: 40,
      endSize: 110,
      startRadius: 10,
      endRadius: 80,
      posVar: { x: width * 0.35, y: height * 0.15 },
    },
  );

defineEffect('dust', (size) => [clouds(size, 0.9)]);
defineEffect('leaves', (size) => several(10, ['leaf', 'leaf', 'leaf-green'], size, 190));
defineEffect('garbage', (size) => [clouds(size, 0.2), ...several(7, ['wood', 'brick', 'tin'], size, 130)]);
