import type { TextStyleFontWeight } from 'pixi.js';
import { time } from '#system/time';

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

/** Milliseconds after which the game starts without the typeface, since a request may get lost. */
const PATIENCE = 15_000;

/** Must end before the first label is measured: canvas text does not wait for its font. */
export async function loadTypeface(): Promise<void> {
  const loads = [...typeface.letters].map((letter) => document.fonts.load(fontOf(20), letter));
  const whole = Promise.allSettled(loads).then((ends) => ends.every(({ status }) => status === 'fulfilled'));
  const lost = new Promise<false>((resolve) => time.timeout(() => resolve(false), PATIENCE));
  if (!(await Promise.race([whole, lost])))
    console.warn(`The typeface is missing, another one takes its place: ${typeface.family}`);
}
