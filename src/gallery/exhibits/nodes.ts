import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, to } from '#engine/runs/steps';
import type { Values } from '#engine/runs/values';
import { picture, tree } from '#engine/scenes/tree';
import { item } from '#game/kit/pieces/pictures';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';

/** `seconds` is the time for one turn of the ring. A ring with a negative number turns in the other direction. */
const rings = [
  { radius: 150, seconds: -14, items: ['seedbag-bush-2', 'seedbag-bush-3', 'seedbag-bush-4'] },
  {
    radius: 270,
    seconds: 24,
    items: ['shipping-box-7', 'shipping-box-8', 'shipping-box-5', 'shipping-box-6', 'shipping-box-9'],
  },
];

const turn = (node: Node, seconds: number): Node => {
  node.run(forever(by(Math.abs(seconds), { angle: 360 * Math.sign(seconds) })));
  return node;
};

function ring({ radius, seconds, items }: (typeof rings)[number]): Node {
  const placed = items.map((name, i) => {
    const angle = (i / items.length) * 2 * Math.PI;
    const moon = picture('resources/common/star', { width: 34, height: 33, y: 72 });
    const place = { x: Math.cos(angle) * radius, y: Math.sin(angle) * radius };
    // The items turn in the opposite direction at the same speed, so that they stay upright.
    return turn(item(name, 104, place, turn(tree('moons', {}, moon), seconds / 4)), -seconds);
  });
  return turn(tree('ring', {}, ...placed), seconds);
}

export const nodes: Exhibit = {
  title: 'Nodes',
  icon: 'resources/common/map',
  hint: 'Children go along with their parents: what is done to the house is done to all around it.',
  build() {
    const house = picture('resources/common/map', { width: 170, height: 170 });
    const world = tree('world', { y: 60 }, ...rings.map(ring), house);
    const toggle = (target: Node, values: Values, usual: Values) => {
      let isOn = false;
      return () => {
        isOn = !isOn;
        target.stopRuns('toggle');
        target.run(to(0.5, isOn ? values : usual, easings.backOut), 'toggle');
      };
    };
    return tree(
      'nodes',
      {},
      world,
      buttons(
        { y: -400, width: 156 },
        {
          Scale: toggle(world, { scale: 0.5 }, { scale: 1 }),
          Turn: toggle(world, { angle: 180 }, { angle: 0 }),
          Fade: toggle(world, { opacity: 90 }, { opacity: 255 }),
          Tint: toggle(house, { color: colour('purple') }, { color: colour('white') }),
        },
      ),
    );
  },
};
