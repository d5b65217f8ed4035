/** The colours of the game: the drawn interface and the code take them from here. */
export const palette = {
  ink: '#5b3a29',
  inkSoft: '#9a7560',
  cream: '#fff6e5',
  sand: '#f6e2c0',
  caramel: '#e2bd8c',
  wood: '#c08552',
  woodDark: '#8f5a35',
  white: '#ffffff',
  green: '#7cc653',
  greenDark: '#559a36',
  orange: '#ffa63d',
  orangeDark: '#dc7a1c',
  blue: '#5ab8ea',
  blueDark: '#3588ba',
  red: '#f2695c',
  redDark: '#c44438',
  gold: '#ffd04a',
  goldDark: '#d9982a',
  purple: '#a987e8',
  purpleDark: '#7b5bbb',
  grey: '#cbbfb2',
  greyDark: '#9d9083',
} as const;

export type Colour = keyof typeof palette;

/** `0xRRGGBB`, as nodes and filters want it. */
export const colour = (name: Colour): number => parseInt(palette[name].slice(1), 16);

/** The game's one typeface; its files come with `#engine/assets/fonts`. */
export const font = { family: 'Nunito', weight: '800' } as const;
