import { emoji } from '../../art/emoji';
import { facade } from '../../art/iso/facade';
import type { Picture, Pictures } from '../../art/Picture';
import { scaled } from '../../art/shapes';
import { palette } from '../../palette';
import { standing } from '../../people/figures';

/** Draws a person who stands on the lawn before the house. */
const waiting = (who: Parameters<typeof standing>[0], size = 1): Picture => ({
  width: 180,
  height: 260,
  svg: `<ellipse cx="90" cy="248" rx="46" ry="10" fill="#3f7d3a" opacity=".35"/><g transform="translate(90 250) scale(${1.2 * size})">${standing(who)}</g>`,
});

/** Things on the hills and in the sky. */
export const pictures: Pictures = {
  house: scaled(facade, 560),
  tree: emoji('deciduous-tree', 160),
  fir: emoji('evergreen-tree', 140),
  sunflower: emoji('sunflower', 80),
  tulip: emoji('tulip', 70),
  mirta: waiting('mirta'),
  radko: waiting('radko'),
  yola: waiting('yola', 0.86),
  cloud: {
    width: 200,
    height: 110,
    svg: `<g fill="${palette.white}"><circle cx="50" cy="70" r="38"/><circle cx="98" cy="50" r="48"/><circle cx="148" cy="70" r="36"/><rect x="34" y="62" width="132" height="46" rx="23"/></g>`,
  },
};
