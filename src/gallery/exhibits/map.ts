import { bundles } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { Camera } from '#engine/drawing/Camera';
import { TileLayer } from '#engine/drawing/TileLayer';
import type { Vec2 } from '#engine/geometry';
import { DragRelay } from '#engine/input/DragRelay';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, jumpTo, seq, to } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import type { Exhibit } from '../Exhibit';

const grounds = {
  '.': 'grass',
  ',': 'field',
  '~': 'water',
  '=': 'path',
  T: 'tree',
  F: 'fir',
  t: 'tulip',
  H: 'house',
};

/** The ground of the map. The first row is at the upper right shore. */
const LAND = [
  '~~~~~~~~~~~~~~',
  '~~F,F,,~~F,F~~',
  '~F,,F.t.~,,F,~',
  '~,F.T.H..t.,F~',
  '~,.t..=..T..,~',
  '~~..T.=.t.~~.~',
  '~~t...====~~~~',
  '~F,.T.=..=.t.~',
  '~,F.H==..=T..~',
  '~~,.t.=..H.t~~',
  '~~~.T.=.t..F,~',
  '~F,F..=T..F,F~',
  '~~F,~~=~~~,F~~',
  '~~~~~~~~~~~~~~',
];
const [ROWS, COLUMNS] = [LAND.length, LAND[0]!.length];
const [TILE_WIDTH, TILE_HEIGHT] = [128, 64];

function ground() {
  const textures = Object.values(grounds).map((name) =>
    bundles.get('gallery')!.get(`tiles/${name}`, 'texture')!,
  );
  const frames = new Map(
    textures.map(({ width, height }, texture) => [texture + 1, { texture, x: 0, y: 0, width, height }]),
  );
  const gids = [...LAND.join('')].map((sign) => Object.keys(grounds).indexOf(sign) + 1);
  return {
    cols: COLUMNS,
    rows: ROWS,
    tileWidth: TILE_WIDTH,
    tileHeight: TILE_HEIGHT,
    gids,
    textures,
    frames,
  };
}

/** Returns the middle of a cell. */
const middle = (column: number, row: number): Vec2 => ({
  x: ((column - row) * TILE_WIDTH) / 2,
  y: ((ROWS + COLUMNS) / 2 - column - row - 1) * (TILE_HEIGHT / 2) + 20,
});

/** A button on the map that moves with it. If a drag begins on the button, the map moves. */
function mark(column: number, row: number, control: Node): Node {
  const { x, y } = middle(column, row);
  const node = picture(
    'resources/common/round-plus',
    { x, y: y + 130 },
    has(Button),
    has(DragRelay, { to: control }),
  );
  node.run(forever(seq(by(0.6, { y: 14 }, easings.sineInOut), by(0.6, { y: -14 }, easings.sineInOut))));
  node.on('click', () => {
    const star = picture('resources/common/star', node.position);
    node.parent?.addChild(star);
    void star
      .run(seq(jumpTo(0.6, { x: x + 90, y }, 120), to(0.3, { opacity: 0 })))
      .done.then(() => star.destroy());
  });
  return node;
}

export const map: Exhibit = {
  title: 'Map',
  icon: 'gallery/tiles/house',
  hint: 'Drag the map; two fingers or the wheel bring it closer. Marks take their own taps.',
  build() {
    const layer = tree('ground');
    layer.addComponent(TileLayer).setup(ground());
    const control = tree('control', { width: 4000, height: 4000 });
    const marks = [mark(6, 3, control), mark(4, 8, control), mark(9, 9, control)];
    const size = { width: COLUMNS * TILE_WIDTH, height: ROWS * TILE_HEIGHT };
    const land = tree('land', size, layer, ...marks);
    const camera = tree(
      'camera',
      {},
      has(Camera, { root: land }),
      has(CameraControlComponent, {
        controlNode: control,
        target: land,
        minZoom: 0.35,
        maxZoom: 2,
        zoom: 27,
        borderLeft: 0.3,
        borderRight: 0.3,
        borderTop: 0.3,
        borderBottom: 0.3,
      }),
    );
    return tree('map', {}, control, camera, land);
  },
};
