import { has } from '#engine/scenes/tree';
import { AFTER_PRESS, LateTapFilter } from '#framework/ui/LateTapFilter';

/** Lets a button that takes the place of another one ignore taps that go on from there. */
export const ignoresLateTaps = has(LateTapFilter, { seenAfter: AFTER_PRESS });
