import { cast, type Hero } from '#content/people/cast';

/** The main character of the story. */
export const HEROINE: Hero = 'mirta';

/** Whether the key belongs to a character of the story, and not to a vehicle or to the people of the town. */
export const isPerson = (key: string): key is Hero => key === 'deposit' || Object.hasOwn(cast, key);
