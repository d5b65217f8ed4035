import { icon } from '../art/interface';
import type { Pictures } from '../art/Picture';

/** The people of the story. */
export const pictures: Pictures = {
  'heroes/grandmother': icon('old-woman', 256),
  'heroes/grandfather': icon('old-man', 256),
  'heroes/heroine': icon('woman-red-hair', 256),
  'heroes/builder': icon('man-construction-worker', 256),
  'heroes/gardener': icon('woman-farmer', 256),
  'heroes/artist': icon('man-artist', 256),
  'heroes/postman': icon('man-pilot', 256),
  'heroes/dog': icon('dog-face', 256),
};
