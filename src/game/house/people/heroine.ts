import type { Hero } from '#content/people/cast';

/** Whom the player follows through the story. */
export const HEROINE: Hero = 'mirta';
