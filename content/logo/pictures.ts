import { facade } from '../art/iso/facade';
import { lettering } from '../art/lettering';
import type { Picture, Pictures } from '../art/Picture';
import { scaled, shadowed } from '../art/shapes';
import { palette } from '../palette';

/** Two lines of thick letters in front of the house. */
function logo(first: string, second: string): Picture {
  const lines = [
    { path: lettering(first, 240, 216, 104), fill: palette.white },
    { path: lettering(second, 240, 306, 104), fill: palette.gold },
  ];
  const stroke = (colour: string, width: number, drop: number): string =>
    lines
      .map(
        ({ path }) =>
          `<path d="${path}" transform="translate(0 ${drop})" fill="${colour}" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`,
      )
      .join('');
  const faces = lines.map(({ path, fill }) => `<path d="${path}" fill="${fill}"/>`).join('');
  const house = `<g transform="translate(92 -8)">${scaled(facade, 300).svg}</g>`;
  return {
    width: 480,
    height: 356,
    svg: house + shadowed(stroke(palette.woodDark, 26, 7) + stroke(palette.orangeDark, 24, 0) + faces),
  };
}

export const pictures: Pictures = {
  en: logo('Merge', 'House'),
  ru: logo('Уютный', 'Дом'),
};
