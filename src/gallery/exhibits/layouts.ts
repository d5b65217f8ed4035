import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { item } from '#game/kit/pieces/pictures';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';

const gaps = {
  spacingX: 10,
  spacingY: 10,
  paddingLeft: 20,
  paddingRight: 20,
  paddingTop: 18,
  paddingBottom: 24,
};
const [FEWEST, MOST] = [1, 7];

const thing = (index: number): Node => item(`seedbag-flowers-${(index % 5) + 1}`, 76);

export const layouts: Exhibit = {
  title: 'Layouts',
  icon: 'merge/images/entities/souvenir-chess/souvenir-chess-3',
  hint: 'Add and remove flowers: rows, columns and grids make room by themselves.',
  build() {
    const card = (fields: Partial<Node>, rules: Partial<Layout>) =>
      picture(
        'resources/common/card-cream',
        fields,
        has(Layout, { resizeMode: 'container', ...gaps, ...rules }),
        ...Array.from({ length: 4 }, (_, i) => thing(i)),
      );
    // The paddings across the direction of a layout define its smallest size there.
    const cards = [
      card({ y: 370 }, { type: 'horizontal', paddingTop: 57, paddingBottom: 61 }),
      card({ x: -200, y: 280, anchorY: 1 }, { type: 'vertical', paddingLeft: 58, paddingRight: 58 }),
      card({ x: 90, y: 280, anchorY: 1, width: 300 }, { type: 'grid' }),
    ];
    const add = () => {
      for (const node of cards) {
        const count = node.children.length;
        if (count >= MOST) continue;
        const added = thing(count);
        added.scale = 0;
        node.addChild(added);
        added.run(to(0.3, { scale: 1 }, easings.backOut));
      }
    };
    const take = () => {
      for (const { children } of cards) if (children.length > FEWEST) children.at(-1)!.destroy();
    };
    return tree('layouts', {}, ...cards, buttons({ y: -430 }, { Add: add, Remove: take }));
  },
};
