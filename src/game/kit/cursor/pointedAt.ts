import type { Vec2 } from '#engine/geometry';
import { call, forever, seq, wait } from '#engine/runs/steps';
import type { Part } from '#engine/scenes/tree';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { cursorHand } from './cursorHand';

/** Seconds before the hand appears, and between two appearances. */
const PATIENCE = 4.8;

/** Shows a tapping hand on the node from time to time, for players who do not know what to do. */
export const pointedAt =
  (place: Vec2 = { x: 0, y: -10 }): Part =>
  (node) => {
    const hand = cursorHand({ ...place, zIndex: 1 });
    node.addChild(hand);
    const point = () => {
      const cursor = hand.need(CursorComponent);
      cursor.setState('tap');
      cursor.show(true, 1.5, 0);
    };
    node.run(forever(seq(wait(PATIENCE), call(point))));
  };
