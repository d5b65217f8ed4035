import { colour } from '#content/palette';
import { asset } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import { Canvas } from '#engine/drawing/Canvas';
import { Label } from '#engine/drawing/Label';
import { Sprite } from '#engine/drawing/Sprite';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { text } from '#game/kit/texts';
import { windowLayers } from '#game/windows/stack/layers';
import type { Exhibit } from './Exhibit';
import { exhibits } from './exhibits';

const keys = Object.keys(exhibits);
const goTo = (key: string) => () => void (location.hash = key);

const title = (string: string): Node =>
  picture(
    'resources/common/ribbon-blue',
    { width: 440 },
    aligned({ top: 18, centerX: 0 }),
    text(string, { size: 42, over: 'blue', y: 8 }),
  );

const arrow = (side: 'back' | 'next', key: string): Node =>
  picture(
    `resources/common/round-${side}`,
    {},
    has(Button, { clicks: [goTo(key)] }),
    aligned(side === 'back' ? { left: 8, centerY: 0 } : { right: 8, centerY: 0 }),
  );

function card([key, { title, icon }]: [string, Exhibit]): Node {
  const face = picture(icon, { y: 26 });
  face.scale = 100 / Math.max(face.width, face.height);
  return picture(
    'resources/common/card-cream',
    { width: 208, height: 196 },
    has(Button, { clicks: [goTo(key)] }),
    face,
    text(title, { size: 28, y: -56 }),
  );
}

function menu(): Node[] {
  const list = tree(
    'list',
    {},
    has(Layout, { type: 'grid', resizeMode: 'container', spacingX: 16, spacingY: 14, paddingBottom: 40 }),
    aligned({ centerX: 0 }),
    ...Object.entries(exhibits).map(card),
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
  const hint = tree(
    'hint',
    { width: 500, height: 76, color: colour('ink') },
    has(Label, { string: exhibit.hint, fontSize: 23, lineHeight: 29, overflow: 'shrink' }),
  );
  return [
    Object.assign(exhibit.build(), { name: 'exhibit' }),
    title(exhibit.title),
    picture(
      'resources/common/round-menu',
      {},
      has(Button, { clicks: [goTo('')] }),
      aligned({ left: 24, top: 24 }),
    ),
    picture(
      'resources/common/card-sand',
      { width: 696, height: 110 },
      aligned({ bottom: 12, centerX: 0 }),
      arrow('back', neighbour(-1)),
      hint,
      arrow('next', neighbour(1)),
    ),
  ];
}

/** The page that the address names; the menu for any other. */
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
      tree(
        'ground',
        {},
        has(Sprite, { frame: asset('gallery/ground', 'texture'), type: 'tiled' }),
        aligned({ left: 0, right: 0, top: 0, bottom: 0 }),
      ),
      ...(exhibit ? hall(key, exhibit) : menu()),
      ...windowLayers(),
    ),
  );
}
