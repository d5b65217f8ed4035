import { emoji } from '../../art/emoji';
import type { Picture, Pictures } from '../../art/Picture';
import { rect, shadowed } from '../../art/shapes';
import { awning } from '../../board/drawings';
import { palette } from '../../palette';

/** Cloth with folds. It can be repeated in both directions. */
const folds: Picture = {
  width: 144,
  height: 64,
  svg:
    `<linearGradient id="fold">${[
      [0, palette.sageDark],
      [0.14, palette.sage],
      [0.4, '#c3e6d6'],
      [0.62, palette.sage],
      [0.88, '#8cc3ad'],
      [1, palette.sageDark],
    ]
      .map(([offset, colour]) => `<stop offset="${offset}" stop-color="${colour}"/>`)
      .join('')}</linearGradient>` + rect(0, 0, 144, 64, 0, 'url(#fold)'),
};

/** The edge of the upper curtain with a shadow on its left. It can be stretched vertically. */
const hem: Picture = {
  width: 40,
  height: 32,
  svg:
    '<linearGradient id="shadow"><stop offset="0" stop-color="#1f5a4a" stop-opacity="0"/><stop offset="1" stop-color="#1f5a4a" stop-opacity=".35"/></linearGradient>' +
    rect(0, 0, 18, 32, 0, 'url(#shadow)') +
    rect(18, 0, 22, 32, 0, palette.caramel) +
    rect(18, 0, 18, 32, 0, palette.cream),
  slice: { left: 18, right: 18, top: 14, bottom: 14 },
};

/** The plate behind the hint. */
const plate: Picture = {
  width: 200,
  height: 208,
  svg: shadowed(
    `<circle cx="100" cy="102" r="94" fill="${palette.wood}"/><circle cx="100" cy="97" r="94" fill="${palette.caramel}"/><circle cx="100" cy="97" r="82" fill="${palette.cream}"/>`,
    { drop: 3, blur: 2.5 },
  ),
};

/** The pictures of the curtain between two scenes. */
export const pictures: Pictures = {
  folds,
  hem,
  awning,
  plate,
  blossom: emoji('cherry-blossom', 132),
};
