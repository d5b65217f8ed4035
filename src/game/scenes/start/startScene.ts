import type { PictureIn } from '#engine/assets/PicturePaths';
import { Canvas } from '#engine/drawing/Canvas';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, seq, to, wait } from '#engine/runs/steps';
import { defineScene } from '#engine/scenes/scenes';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { CanvasDesignResolutionGuard } from '#framework/ui/guards/CanvasDesignResolutionGuard';
import { bar } from '#game/kit/pieces/bars';
import { turningSpinner } from '#game/kit/pieces/spinner.prefab';
import { text } from '#game/kit/pieces/texts';
import { ProgressComponent } from '#game/kit/ProgressComponent';
import { enlargement } from '#game/kit/thumb';
import { windowLayers } from '#game/kit/windows/layers';
import { StartSceneComponent } from './StartSceneComponent';

const HOUSE = { x: 0, y: -240 };
/** The lower end of the garden, above the progress bar. */
const FOOT = -420;

/** Pictures on the hills, with their positions relative to the middle of the background. */
const SCENERY: readonly (readonly [name: PictureIn<'main/scenery'>, x: number, y: number])[] = [
  ['fir', 330, -215],
  ['fir', 690, -170],
  ['fir', 610, -160],
  ['tree', -290, -190],
  ['house', HOUSE.x, HOUSE.y],
  ['radko', -238, -262],
  ['mirta', -140, -284],
  ['yola', 196, -280],
  ['fir', -560, -310],
  ['tree', -650, -320],
  ['sunflower', -250, -405],
  ['tulip', 270, -430],
  ['tulip', -490, -480],
  ['sunflower', 600, -400],
];

/** The clouds. Smaller ones move more slowly. */
const CLOUDS = [
  { x: -250, y: 500, scale: 1 },
  { x: 190, y: 590, scale: 0.8 },
  { x: -60, y: 130, scale: 0.6 },
  { x: -680, y: 380, scale: 0.9 },
  { x: 640, y: 410, scale: 1.1 },
];

function cloud({ x, y, scale }: (typeof CLOUDS)[number]): Node {
  const node = picture('main/scenery/cloud', { x, y, scale, opacity: 200 });
  const drift = { x: 60 * scale };
  const back = { x: -60 * scale };
  node.run(forever(seq(by(14, drift, easings.sineInOut), by(14, back, easings.sineInOut))));
  return node;
}

/** Builds the landscape, which covers screens of any size. */
function background(canvas: Node): void {
  const node = picture(
    'main/start/background',
    { name: 'background' },
    ...CLOUDS.map(cloud),
    ...SCENERY.map(([name, x, y]) => picture(`main/scenery/${name}`, { x, y })),
  );
  canvas.addChild(node);
  canvas.on('size', () => {
    node.scale = Math.max(canvas.width / node.width, canvas.height / node.height);
    node.y = FOOT * (1 - node.scale);
  });
}

/** The logo is hidden until the player's language is known. */
const logo = (): Node =>
  picture('logo/en', { name: 'logo', active: false }, aligned({ top: 100, centerX: 0 }));

const atFoot = aligned({ bottom: 150, centerX: 0 });

/** A spinner that appears if the backend takes long to answer who the player is. */
function waiting(): Node {
  const node = tree('waiting', { opacity: 0 }, turningSpinner(), atFoot);
  node.run(seq(wait(1), to(0.3, { opacity: 255 })));
  return node;
}

function progress(hint: Node): Node {
  const label = text('0%', { name: 'label', active: false, y: 46, size: 32, over: 'green' });
  const node = bar(0, { name: 'progress', width: 480 }, atFoot, label);
  const progressBar = node.need(ProgressBar);
  node.addComponent(ProgressComponent, { progressBar, label: label.need(Label), waiting: hint });
  return node;
}

/** Places the windows above the house, as far as the screen is high enough. */
function windows(canvas: Node): void {
  const [layer, backdrop] = windowLayers();
  canvas.addChild(layer);
  canvas.addChild(backdrop);
  canvas.on('size', () => (layer.y = Math.max(0, 0.6 * (canvas.height / enlargement() - 1000))));
}

function build(): Node {
  const hint = waiting();
  return tree(
    'Start',
    {},
    tree(
      'Canvas',
      {},
      has(Canvas),
      has(CanvasDesignResolutionGuard),
      background,
      logo(),
      hint,
      progress(hint),
      tree('appVersion', {}, has(Label, { string: '', fontSize: 22 }), aligned({ bottom: 16, centerX: 0 })),
      has(StartSceneComponent),
      windows,
    ),
  );
}

defineScene('Start', build, ['main', 'logo', 'resources/common', 'resources/transition']);
