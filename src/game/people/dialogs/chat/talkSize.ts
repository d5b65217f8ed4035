import type { Size } from '#engine/geometry';

/** The least size of a message; long texts make it higher. */
export const MESSAGE = { width: 700, height: 248 };
export const GAP = 4;
export const MARGIN = 24;
/** Three messages, and the end of the one before them, which fades; above them the scene stays in sight. */
export const FEED_HEIGHT = 3 * (MESSAGE.height + GAP) + MARGIN + 40;
/** Height of the room for the buttons below the messages. */
export const FOOT = 108;

/** How much of the screen a talk of so many lines covers, from below and in the middle. */
export const talkSize = (lines: number): Size =>
  lines === 0
    ? { width: 0, height: 0 }
    : {
        width: MESSAGE.width,
        height: FOOT + Math.min(FEED_HEIGHT, lines * (MESSAGE.height + GAP) + MARGIN),
      };
