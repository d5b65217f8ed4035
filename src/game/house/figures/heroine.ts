import { cast, type Hero } from '#content/people/cast';

/** The main character of the story. */
export const HEROINE: Hero = 'mirta';

/** Not a vehicle, and not one of the crowd. */
export const isPerson = (key: string): key is Hero => key === 'deposit' || Object.hasOwn(cast, key);
