import type { Size } from '#engine/geometry';

/** The smallest size of a message. Long texts make it higher. */
export const MESSAGE = { width: 700, height: 248 };
export const GAP = 4;
export const MARGIN = 24;
/** The height for three messages, and for the edge above them where others fade out. The scene stays visible above. */
export const FEED_HEIGHT = 3 * (MESSAGE.height + GAP) + MARGIN + 40;
/** The height of the space for buttons below the messages. */
export const FOOT = 108;

/**
 * Returns the size of the area in the middle of the screen's lower part that is covered by a conversation with this
 * many lines.
 */
export const talkSize = (lines: number): Size =>
  lines === 0
    ? { width: 0, height: 0 }
    : {
        width: MESSAGE.width,
        height: FOOT + Math.min(FEED_HEIGHT, lines * (MESSAGE.height + GAP) + MARGIN),
      };
