import type { Vec2 } from '#engine/geometry';
import { call, forever, seq, wait } from '#engine/runs/steps';
import type { Part } from '#engine/scenes/tree';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { cursorHand } from './cursorHand';

/** Seconds until the hand comes, and from one time to the next. */
const PATIENCE = 4.8;

/** Lets a hand tap on the node again and again, for whoever hesitates. */
export const pointedAt =
  (place: Vec2 = { x: 20, y: -30 }): Part =>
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
