import { bundles } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import { Layout } from '#engine/layout/Layout';
import { Widget } from '#engine/layout/Widget';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { seq, to } from '#engine/runs/steps';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { item } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';

const WIDTH = 640;

/** The items of the game, by line. */
function families(): Map<string, string[]> {
  const found = new Map<string, string[]>();
  const level = (name: string) => Number(name.slice(name.lastIndexOf('-') + 1));
  for (const { label = '' } of bundles.get('merge')!.list('images/entities', 'texture')) {
    const family = label.slice(0, label.lastIndexOf('-'));
    found.set(family, [...(found.get(family) ?? []), label]);
  }
  for (const names of found.values()) names.sort((a, b) => level(a) - level(b));
  return found;
}

function thing(name: string): Node {
  const node = item(name, 96, {}, has(Button));
  const jump = seq(to(0.1, { scale: 1.3 }, easings.quadOut), to(0.4, { scale: 1 }, easings.bounceOut));
  node.on('click', () => node.run(jump));
  return node;
}

function shelf([family, names]: [string, string[]]): Node {
  const row = tree(
    'row',
    {},
    has(Layout, {
      type: 'horizontal',
      resizeMode: 'container',
      spacingX: 12,
      paddingLeft: 20,
      paddingRight: 20,
    }),
    ...names.map(thing),
  );
  return picture(
    'resources/common/card-cream',
    { width: WIDTH, height: 168 },
    text(family, { size: 26, isQuiet: true, y: 58 }),
    tree(
      'window',
      { y: -16, width: WIDTH - 28, height: 110 },
      row,
      has(ScrollView, { horizontal: true, vertical: false, content: row }),
    ),
  );
}

export const scrolling: Exhibit = {
  title: 'Scroll view',
  icon: 'merge/images/entities/shipping-antiques/shipping-antiques-3',
  hint: 'All items of the game. Shelves move sideways within the list; taps still reach the items.',
  build() {
    const list = tree(
      'list',
      { width: WIDTH },
      has(Layout, { type: 'vertical', resizeMode: 'container', spacingY: 10 }),
      ...[...families()].map(shelf),
    );
    const view = tree('view', { width: WIDTH }, list, aligned({ top: 130, bottom: 240, centerX: 0 }));
    const scroll = view.addComponent(ScrollView, { content: list });
    const jumps = buttons(
      { face: 'blue' },
      {
        Top: () => scroll.scrollToPart({ x: 0, y: 1 }, 0.8),
        End: () => scroll.scrollToPart({ x: 0, y: 0 }, 0.8),
      },
    );
    jumps.addComponent(Widget, { bottom: 184, mode: 'always' });
    return tree('scrolling', {}, view, jumps, aligned({ top: 0, bottom: 0 }));
  },
};
