import type { TextStyleFontWeight } from 'pixi.js';

export interface Typeface {
  /** The CSS font family. */
  readonly family: string;
  readonly weight: TextStyleFontWeight;
  /** One letter of each alphabet in use: browsers load a typeface alphabet by alphabet. */
  readonly letters: string;
}

let typeface: Typeface = { family: 'sans-serif', weight: 'normal', letters: 'a' };

/** The typeface of all texts. */
export const currentTypeface = (): Typeface => typeface;

/** Must be called before `engine.open`. */
export function setTypeface(value: Typeface): void {
  typeface = value;
}

/** The CSS `font` value for a font size. */
export const fontOf = (size: number): string => `${typeface.weight} ${size}px ${typeface.family}`;

/** Has to end before the first label is measured: canvas text does not wait for its font. */
export async function loadTypeface(): Promise<void> {
  const loads = [...typeface.letters].map((letter) => document.fonts.load(fontOf(20), letter));
  for (const load of await Promise.allSettled(loads))
    if (load.status === 'rejected')
      console.warn(`The typeface is missing, another one takes its place: ${typeface.family}`);
}
