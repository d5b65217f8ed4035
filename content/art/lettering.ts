import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import opentype from 'opentype.js';

const files = createRequire(import.meta.url);
const load = (script: 'latin' | 'cyrillic') => {
  const file = readFileSync(files.resolve(`@fontsource/nunito/files/nunito-${script}-900-normal.woff`));
  return opentype.parse(file.buffer.slice(file.byteOffset, file.byteOffset + file.byteLength));
};
const fonts = { latin: load('latin'), cyrillic: load('cyrillic') };

const COORDINATES = ['x1', 'y1', 'x2', 'y2', 'x', 'y'];

/** Returns the path for SVG. The parser's own function writes round numbers incorrectly. */
const pathData = ({ commands }: opentype.Path): string =>
  commands
    .map((command) => {
      const values: Record<string, string | number | undefined> = { ...command };
      return command.type + COORDINATES.flatMap((name) => values[name] ?? []).join(' ');
    })
    .join('');

/** Returns a line of text as a shape, centred on x, so that the build does not depend on installed fonts. */
export function lettering(text: string, x: number, baseline: number, size: number): string {
  const font = /[а-яё]/i.test(text) ? fonts.cyrillic : fonts.latin;
  // The letters are placed one by one, since the parser does not support all rules of this font for whole words.
  const glyphs = [...text].map((letter) => font.charToGlyph(letter));
  const widths = glyphs.map((glyph) => ((glyph.advanceWidth ?? 0) * size) / font.unitsPerEm);
  let left = x - widths.reduce((sum, width) => sum + width, 0) / 2;
  return glyphs
    .map((glyph, i) => {
      const path = pathData(glyph.getPath(left, baseline, size));
      left += widths[i] ?? 0;
      return path;
    })
    .join('');
}
