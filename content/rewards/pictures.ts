import type { Pictures } from '../art/Picture';
import * as art from '../windows/drawings';

/** Pictures for celebrations. They are large and rare, so they are not loaded with the house. */
export const pictures: Pictures = {
  rosette: art.rosette('gold', 'red'),
  wreath: art.wreath,
  confetti: art.confetti(360, 900),
  sunburst: art.sunburst,
  'medal-gold': art.medal('gold'),
  'medal-silver': art.medal('silver'),
  'medal-bronze': art.medal('bronze'),
};
