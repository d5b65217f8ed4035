import { ScrollView } from '#engine/controls/ScrollView';
import { Canvas } from '#engine/drawing/Canvas';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { roundButton } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { covering } from '#game/kit/pieces/layouts';
import { icon, tiled } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { windowLayers } from '#game/kit/windows/layers';
import type { Exhibit } from './Exhibit';
import { exhibits } from './exhibits';

const keys = Object.keys(exhibits);
const goTo = (key: string) => () => void (location.hash = key);

const title = (string: string): Node =>
  picture(
    'windows/signboard',
    {},
    aligned({ top: 0, centerX: 0 }),
    text(string, { size: 42, over: 'wood', y: -6 }),
  );

const arrow = (side: 'back' | 'next', key: string): Node =>
  roundButton(side, { click: goTo(key) }, aligned({ [side === 'back' ? 'left' : 'right']: 10, centerY: 0 }));

const exhibitCard = ([key, { title, icon: path }]: [string, Exhibit]): Node =>
  card(
    'cream',
    { width: 208, height: 196, click: goTo(key) },
    icon(path, 100, { y: 26 }),
    text(title, { size: 28, y: -56 }),
  );

function menu(): Node[] {
  const list = tree(
    'list',
    {},
    has(Layout, { type: 'grid', resizeMode: 'container', spacingX: 16, spacingY: 14, paddingBottom: 40 }),
    aligned({ centerX: 0 }),
    ...Object.entries(exhibits).map(exhibitCard),
  );
  const view = tree(
    'view',
    {},
    list,
    has(ScrollView, { content: list }),
    aligned({ top: 130, bottom: 0, left: 0, right: 0 }),
  );
  view.on('size', () => {
    list.width = view.width > 1600 ? 1552 : 656;
    list.scale = Math.min(1.4, (view.width - 64) / list.width);
  });
  return [view, title('Gallery')];
}

function hall(key: string, exhibit: Exhibit): Node[] {
  const place = keys.indexOf(key);
  const neighbour = (step: number) => keys[(place + step + keys.length) % keys.length]!;
  const hint = text(exhibit.hint, { size: 23, width: 500, height: 76 });
  return [
    Object.assign(exhibit.build(), { name: 'exhibit' }),
    title(exhibit.title),
    roundButton('menu', { click: goTo('') }, aligned({ left: 24, top: 24 })),
    card(
      'sand',
      { width: 696, height: 110 },
      aligned({ bottom: 12, centerX: 0 }),
      arrow('back', neighbour(-1)),
      hint,
      arrow('next', neighbour(1)),
    ),
  ];
}

/** Builds the page for the address, or the menu if there is no such page. */
export function buildPage(): Node {
  const key = location.hash.slice(1);
  const exhibit = Object.hasOwn(exhibits, key) ? exhibits[key] : null;
  return tree(
    '',
    {},
    tree(
      'Canvas',
      {},
      has(Canvas, { fitWidth: true, fitHeight: true }),
      tiled('gallery/ground', {}, covering),
      ...(exhibit ? hall(key, exhibit) : menu()),
      ...windowLayers(),
    ),
  );
}
