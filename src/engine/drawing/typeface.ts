import type { TextStyleFontWeight } from 'pixi.js';

export interface Typeface {
  /** As style sheets name it. */
  readonly family: string;
  readonly weight: TextStyleFontWeight;
  /** One letter of each alphabet that the game writes: browsers load a typeface alphabet by alphabet. */
  readonly letters: string;
}

let typeface: Typeface = { family: 'sans-serif', weight: 'normal', letters: 'a' };

/** The typeface of all texts. */
export const currentTypeface = (): Typeface => typeface;

/** To be called before the picture opens. */
export function setTypeface(value: Typeface): void {
  typeface = value;
}

/** As style sheets and canvases take it. */
export const fontOf = (size: number): string => `${typeface.weight} ${size}px ${typeface.family}`;

/** Text on a canvas does not wait for its typeface: this does, before the first label is measured. */
export async function loadTypeface(): Promise<void> {
  const loads = [...typeface.letters].map((letter) => document.fonts.load(fontOf(20), letter));
  for (const load of await Promise.allSettled(loads))
    if (load.status === 'rejected')
      console.warn(`The typeface is missing, another one takes its place: ${typeface.family}`);
}
