import type { Size, Vec2 } from '#engine/geometry';
import { talkSize } from '#game/people/dialogs/chat/talkSize';

export interface Box {
  readonly left: number;
  readonly right: number;
  readonly bottom: number;
  readonly top: number;
}

/** Half the width of a person, and the height of one with a hat. */
const PERSON = { aside: 60, high: 200 };
/** The free space around people on the screen. */
const MARGIN = 24;

/** Returns the rectangle around a person who stands at this place. */
export const standing = ({ x, y }: Vec2): Box => ({
  left: x - PERSON.aside,
  right: x + PERSON.aside,
  bottom: y,
  top: y + PERSON.high,
});

/** Returns the rectangle around an object with this middle. */
export const around = ({ x, y }: Vec2, { width, height }: Size): Box => ({
  left: x - width / 2,
  right: x + width / 2,
  bottom: y - height / 2,
  top: y + height / 2,
});

export interface View {
  /** The largest zoom ratio at which everything is visible. */
  readonly ratio: number;
  /** Returns the place in the middle of the screen at the given ratio. */
  middleAt(ratio: number): Vec2;
}

/** Returns how the camera can show all rectangles above or beside a talk with this many lines. */
export function frame(boxes: readonly Box[], { width, height }: Size, lines: number): View {
  const [left, right] = [
    Math.min(...boxes.map((box) => box.left)),
    Math.max(...boxes.map((box) => box.right)),
  ];
  const [bottom, top] = [
    Math.min(...boxes.map((box) => box.bottom)),
    Math.max(...boxes.map((box) => box.top)),
  ];
  const talk = talkSize(lines);
  /** The free areas of the screen above the talk and at both sides, relative to its middle. */
  const rooms = [
    { x: 0, y: talk.height / 2, width, height: height - talk.height },
    { x: -(width + talk.width) / 4, y: 0, width: (width - talk.width) / 2, height },
  ];
  const ratioIn = (room: Size): number =>
    Math.min((room.width - 2 * MARGIN) / (right - left), (room.height - 2 * MARGIN) / (top - bottom));
  const room = rooms.reduce((best, other) => (ratioIn(other) > ratioIn(best) ? other : best));
  return {
    ratio: ratioIn(room),
    middleAt: (ratio) => ({ x: (left + right) / 2 - room.x / ratio, y: (bottom + top) / 2 - room.y / ratio }),
  };
}
