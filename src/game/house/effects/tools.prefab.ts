import type { PictureIn } from '#engine/assets/PicturePaths';
import type { Size, Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { forever, par, seq, to, wait } from '#engine/runs/steps';
import { icon } from '#game/kit/pieces/pictures';
import { particles } from './particles';
import { defineEffect } from './PrefabAnimationViewComponent';

/** The size of a tool in units of the map. It is large enough to be visible from far away. */
const TOOL = 190;

/** A tool that repeats one movement at a place on the object. */
function tool(name: PictureIn<'meta/tools'>, place: Vec2, work: Step, size = TOOL): Node {
  const node = icon(`meta/tools/${name}`, size, place);
  node.run(forever(work));
  return node;
}

/** A blow with a tool that turns around its handle: up slowly, down fast. */
const blow = (turn: number) =>
  seq(
    to(0.3, { angle: turn + 50 }, easings.sineOut),
    to(0.12, { angle: turn - 20 }, easings.quadIn),
    to(0.1, { angle: turn }, easings.sineOut),
  );

/** Returns a place on the object. Like objects, effects have their origin at the middle of the lower edge. */
const at = ({ width, height }: Size, x: number, y: number): Vec2 => ({ x: width * x, y: height * y });

const dust = (place: Vec2): Node =>
  particles('cloud', place, {
    total: 12,
    emissionRate: 9,
    life: 0.8,
    startSize: 34,
    endSize: 90,
    startRadius: 6,
    endRadius: 70,
    posVar: { x: 20, y: 12 },
  });

defineEffect('hammer', (size) => {
  const place = at(size, 0.1, 0.45);
  return [dust(at(size, -0.1, 0.3)), tool('hammer', { x: place.x + 30, y: place.y + 30 }, blow(0))];
});

defineEffect('hammer_wall', (size) => {
  const sawing = seq(
    to(0.28, { x: size.width * 0.3 - 36 }, easings.sineInOut),
    to(0.28, { x: size.width * 0.3 + 30 }, easings.sineInOut),
  );
  return [
    ...[dust(at(size, -0.25, 0.4)), dust(at(size, 0.25, 0.5))],
    tool('hammer', at(size, -0.2, 0.6), blow(0)),
    tool('saw', at(size, 0.3, 0.5), sawing),
  ];
});

/** Moves from side to side over the whole width, a little lower each time. */
function strokes({ width, height }: Size): Step {
  const reach = Math.max(60, width * 0.35);
  return seq(
    ...[0.75, 0.55, 0.35, 0.55].map((share, i) =>
      to(
        0.42,
        { x: i % 2 ? -reach : reach, y: height * share + 30, angle: i % 2 ? 14 : -14 },
        easings.sineInOut,
      ),
    ),
  );
}

defineEffect('paint-brush', (size) => [tool('brush', at(size, -0.35, 0.75), strokes(size))]);

defineEffect('paint-roller', (size) => {
  const [low, high] = [size.height * 0.3, size.height * 0.8];
  const roll = seq(
    to(0.45, { y: high }, easings.sineInOut),
    to(0.4, { y: low, x: size.width * 0.25 }, easings.sineInOut),
    to(0.45, { y: high }, easings.sineInOut),
    to(0.4, { y: low, x: -size.width * 0.25 }, easings.sineInOut),
  );
  return [tool('roller', at(size, -0.25, 0.3), roll)];
});

defineEffect('watering', (size) => {
  const place = { x: size.width * 0.25 + 50, y: size.height * 0.7 + 50 };
  const pour = seq(to(0.5, { angle: 34 }, easings.sineInOut), to(0.5, { angle: 22 }, easings.sineInOut));
  const rain = Array.from({ length: 9 }, (_, i) => {
    const start = { x: place.x - 74 - (i % 3) * 14, y: place.y - 10, opacity: 255 };
    const drop = icon('meta/tools/drop', 20 + (i % 3) * 5, { ...start, opacity: 0 });
    const fall = par(
      to(0.55, { x: start.x - 26 - (i % 3) * 10, y: start.y - 130 }, easings.quadIn),
      seq(wait(0.4), to(0.15, { opacity: 0 })),
    );
    drop.run(seq(wait(0.35 + i * 0.07), forever(seq(to(0, start), fall, wait(0.08)))));
    return drop;
  });
  return [...rain, tool('can', place, pour)];
});

defineEffect('cleaning', (size) => {
  const reach = { x: Math.max(40, size.width * 0.25), y: Math.max(30, size.height * 0.2) };
  const middle = at(size, 0, 0.5);
  const round = Array.from({ length: 8 }, (_, i) => {
    const angle = (i / 4) * Math.PI;
    const place = { x: middle.x + Math.cos(angle) * reach.x, y: middle.y + Math.sin(angle) * reach.y };
    return to(0.11, { ...place, angle: Math.cos(angle) * 16 });
  });
  const foam = particles('bubble', middle, {
    total: 40,
    emissionRate: 22,
    life: 1.3,
    startSize: 18,
    endSize: 46,
    startRadius: 0,
    endRadius: 60,
    posVar: reach,
  });
  return [foam, tool('sponge', middle, seq(...round), 120)];
});
