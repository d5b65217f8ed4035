import type { TextStyleFontWeight } from 'pixi.js';
import { withinLimit } from '#system/limit';
import { download } from '../assets/download';

export interface Typeface {
  /** The CSS font family. */
  readonly family: string;
  readonly weight: TextStyleFontWeight;
  /** The addresses of its files, each with another alphabet. */
  readonly files: readonly string[];
}

let typeface: Typeface = { family: 'sans-serif', weight: 'normal', files: [] };

/** The typeface of all texts. */
export const currentTypeface = (): Typeface => typeface;

/** Must be called before `engine.open`. */
export function setTypeface(value: Typeface): void {
  typeface = value;
}

/** The CSS `font` value for a font size. */
export const fontOf = (size: number): string => `${typeface.weight} ${size}px ${typeface.family}`;

/** Milliseconds after which the game starts without the typeface, since a request may get lost. */
const PATIENCE = 15_000;

/** Must end before the first label is measured: canvas text does not wait for its font. */
export async function loadTypeface(): Promise<void> {
  const { family, weight, files } = typeface;
  const load = async (file: string) => {
    const data = await download(file, (response) => response.arrayBuffer());
    return new FontFace(family, data, { weight }).load();
  };
  const whole = Promise.all(files.map(load)).then((faces) => {
    for (const face of faces) document.fonts.add(face);
  });
  await withinLimit(whole, PATIENCE).catch(() =>
    console.warn(`The typeface is missing, another one takes its place: ${family}`),
  );
}
