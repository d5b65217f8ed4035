import type { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import { tree } from '#engine/scenes/tree';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { cursorHand } from '#game/kit/cursor/cursorHand';
import { item } from '#game/kit/pieces/pictures';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';

/** Lets the player drag a node, which moves back to its place afterwards. */
function draggable(node: Node): Node {
  const home = node.position;
  const back = () => void node.run(to(0.2, { ...home }));
  node.on('touch-move', ({ touch }: TouchEvent) => {
    node.position = { x: node.x + touch.delta.x, y: node.y + touch.delta.y };
  });
  node.on('touch-end', back);
  node.on('touch-cancel', back);
  return node;
}

export const cursor: Exhibit = {
  title: 'Cursor',
  icon: 'resources/common/cursor/hand',
  hint: 'Shows what to do, and makes room while you drag one of the tulips.',
  build() {
    const first = draggable(item('seedbag-flowers-2', 150, { x: -190, y: 140 }));
    const second = draggable(item('seedbag-flowers-2', 150, { x: 190, y: 140 }));
    const hand = cursorHand();
    const pointer = hand.need(CursorComponent);
    pointer.setInputTargets([first, second]);
    const point = (path: Node[][], state?: string) => () => {
      pointer.setMovePath(path);
      if (state) pointer.setState(state);
      else pointer.setDefaultState();
      pointer.show();
    };
    const drag = point([[first], [second]]);
    drag();
    return tree(
      'cursor',
      {},
      first,
      second,
      buttons({ y: -180 }, { Drag: drag, Tap: point([[second]], 'tap') }),
      buttons({ y: -280, face: 'blue' }, { Between: point([[first, second]]), Hide: () => pointer.hide() }),
      hand,
    );
  },
};
