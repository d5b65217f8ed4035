import type { Hero } from '#content/people/cast';

/** The main character of the story. */
export const HEROINE: Hero = 'mirta';
