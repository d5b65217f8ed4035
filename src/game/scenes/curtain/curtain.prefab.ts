import { ProgressBar } from '#engine/drawing/ProgressBar';
import { ScreenCover } from '#engine/drawing/ScreenCover';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { aligned, has, type Part, picture, tree } from '#engine/scenes/tree';
import { MotionSceneTransitionComponent } from '#framework/scenes/MotionSceneTransitionComponent';
import { IconSpinnerComponent } from '#framework/ui/IconSpinnerComponent';
import { bar } from '#game/kit/pieces/bars';
import { tiled } from '#game/kit/pieces/pictures';
import { spinner } from '#game/kit/pieces/spinner.prefab';

const FOLDER = 'resources/transition';

/** The width by which the two halves overlap. */
const OVERLAP = 20;

/** Keeps both halves as high as the screen, and a little wider than half of it. */
const halves =
  (...nodes: readonly Node[]): Part =>
  (screen) =>
    screen.on('size', () => {
      for (const node of nodes) node.setSize(screen.width / 2 + OVERLAP, screen.height);
    });

/** Builds two curtains that close from the sides, and an awning that comes down in front of them. */
function build(): Node {
  const left = tiled(`${FOLDER}/folds`, { x: OVERLAP, anchorX: 1 });
  const hem = picture(`${FOLDER}/hem`, {}, aligned({ left: -18, top: 0, bottom: 0 }));
  const right = tiled(`${FOLDER}/folds`, { x: -OVERLAP, anchorX: 0 }, hem);
  const awning = tiled(`${FOLDER}/awning`, { height: 92 }, aligned({ left: 0, right: 0 }));
  const blossom = spinner();
  const meter = bar(0, { width: 300, y: -134 });
  const hint = tree('hint', { opacity: 0 }, blossom, meter);
  return tree(
    'curtain',
    {},
    has(ScreenCover),
    has(TouchBlocker),
    halves(left, right),
    left,
    right,
    tree('top', { height: 92 }, aligned({ left: 0, right: 0, top: -4 }), awning),
    hint,
    has(MotionSceneTransitionComponent, {
      showAnimationDuration: 0.5,
      hideAnimationDuration: 0.4,
      motionLayers: [
        {
          motions: [
            { node: left, direction: { x: -1, y: 0 } },
            { node: right, direction: { x: 1, y: 0 } },
          ],
        },
        { motions: [{ node: awning, direction: { x: 0, y: 0.25 } }] },
      ],
      hintNode: hint,
      spinnerComponent: blossom.need(IconSpinnerComponent),
      progressBar: meter.need(ProgressBar),
    }),
  );
}

definePrefab(`${FOLDER}/general`, build, [FOLDER, 'resources/common']);
