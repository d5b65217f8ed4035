import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { covering } from '#game/kit/pieces/layouts';

const HEIGHT = 110;

/** One of the two bars; hidden, it lies beyond its edge of the screen. */
const bar = (edge: 'top' | 'bottom'): Node =>
  picture(
    'resources/common/white',
    { name: edge, height: HEIGHT, color: colour('dusk') },
    aligned({ left: 0, right: 0, [edge]: 0 }),
    has(UIAnimationComponent, {
      type: 'moveOut',
      direction: { x: 0, y: edge === 'top' ? 1 : -1 },
      easing: 'sine',
      duration: 0.5,
      hideOnLoad: true,
    }),
  );

/** Black bars at the upper and lower edge of the parent node, shown while the story is told. */
function cinema(): Node {
  const bars = [bar('top'), bar('bottom')];
  const uiElements = bars.map((node) => node.need(UIAnimationComponent));
  return tree('cinema', {}, covering, has(UIController, { uiElements }), ...bars);
}

definePrefab('dialogs/cinema', cinema, ['resources/common']);
