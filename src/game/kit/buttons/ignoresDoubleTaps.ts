import type { TouchEvent } from '#engine/input/TouchEvent';
import type { Part } from '#engine/scenes/tree';

/** The longest time between the touches of a double tap, in seconds. */
const DOUBLE_TAP = 0.35;

/**
 * Lets a button ignore the second touch of a double tap, and all that follow as quickly. The first one may have pressed
 * another button, which was in its place.
 */
export const ignoresDoubleTaps: Part = (node) =>
  node.on(
    'touch-start',
    (event: TouchEvent) => event.touch.pause < DOUBLE_TAP && event.stopPropagation(),
    undefined,
    true,
  );
