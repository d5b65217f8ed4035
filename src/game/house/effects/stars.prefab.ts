import type { Size } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, par, seq, to, wait } from '#engine/runs/steps';
import { icon } from '#game/kit/pieces/pictures';
import { random } from '#system/random';
import { defineEffect } from './PrefabAnimationViewComponent';

/** A star that appears somewhere on the object, turns a little and disappears. */
function star({ width, height }: Size, size: number, latest: number): Node {
  const place = { x: (random() - 0.5) * width * 0.9, y: (random() - 0.35) * height * 0.8 };
  const node = icon('meta/tools/star', size * (0.7 + random() * 0.6), { ...place, scale: 0 });
  const shine = seq(
    to(0.22, { scale: 1 }, easings.backOut),
    wait(0.12),
    to(0.4, { scale: 0 }, easings.sineIn),
  );
  node.run(seq(wait(random() * latest), par(shine, by(0.74, { angle: 70, y: 26 }))));
  return node;
}

const shower = (count: number, size: number, latest: number) => (objectSize: Size) =>
  Array.from({ length: count }, () => star(objectSize, size, latest));

/** Plays over an object that has been restored. */
defineEffect('star-shine', shower(12, 62, 1.1), 'shine');
/** Plays over an object that has just appeared. */
defineEffect('visibility-star-shine', shower(8, 46, 0.9), 'shine');
