import { Graphics } from 'pixi.js';
import { colour } from '#content/palette';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import { Node } from '#engine/nodes/Node';
import { type Ease, type EaseName, easings } from '#engine/runs/easings';
import { seq, set, to, wait } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { text } from '#game/kit/pieces/texts';
import type { Exhibit } from '../Exhibit';

const [COLUMNS, WIDTH, HEIGHT] = [4, 168, 116];
/** The area for the drawing of a curve, which begins at its lower left corner. */
const field = { x: -66, y: -10, width: 108, height: 44 };

function curve(ease: Ease): Graphics {
  const line = new Graphics();
  const steps = 60;
  for (let i = 0; i <= steps; i++) {
    const [x, y] = [field.x + (i / steps) * field.width, field.y + ease(i / steps) * field.height];
    if (i === 0) line.moveTo(x, y);
    else line.lineTo(x, y);
  }
  return line.stroke({ width: 5, color: colour('caramel'), cap: 'round', join: 'round' });
}

/** A curve with its name, and a star that moves in this way. */
function lane(name: EaseName, index: number): Node {
  const place = {
    x: ((index % COLUMNS) - (COLUMNS - 1) / 2) * (WIDTH + 6),
    y: 424 - Math.floor(index / COLUMNS) * (HEIGHT + 6),
  };
  const star = picture('resources/common/star', { x: 62, y: field.y, width: 36, height: 35 });
  const graph = new Node('graph');
  graph.view.addChild(curve(easings[name]));
  const play = () => {
    star.stopRuns();
    star.run(seq(set({ y: field.y }), wait(0.2), to(1.2, { y: field.y + field.height }, easings[name])));
  };
  const card = picture(
    'resources/common/card-cream',
    { ...place, width: WIDTH, height: HEIGHT },
    has(TouchBlocker),
    graph,
    star,
    text(name, { size: 19, y: -33 }),
  );
  card.on('touch-start', play);
  card.on('active-changed', play);
  return card;
}

export const tweens: Exhibit = {
  title: 'Tweens',
  icon: 'resources/common/clock',
  hint: 'Every easing: the star moves as the curve says. Touch a card to see it again.',
  build: () => tree('tweens', {}, ...(Object.keys(easings) as EaseName[]).map(lane)),
};
