import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { covering } from '#game/kit/pieces/layouts';

const HEIGHT = 110;

/** Builds one of the two bars. While it is hidden, it is outside of the screen. */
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

/** Builds the black bars at the upper and lower edge of the parent node, which are visible while a story is playing. */
function cinema(): Node {
  const bars = [bar('top'), bar('bottom')];
  const uiElements = bars.map((node) => node.need(UIAnimationComponent));
  return tree('cinema', {}, covering, has(UIController, { uiElements }), ...bars);
}

definePrefab('dialogs/cinema', cinema, ['resources/common']);
