import { fontOf } from './typeface';

/** The font size used for measuring, large enough for rounding not to matter. */
const SIZE = 100;

let context: CanvasRenderingContext2D | undefined;

function measure(text: string): TextMetrics {
  if (!context) {
    context = document.createElement('canvas').getContext('2d')!;
    context.font = fontOf(SIZE);
  }
  return context.measureText(text);
}

/** The width of a text at font size 1. */
export const textWidth = (text: string): number => measure(text).width / SIZE;

/** The height of a capital letter at font size 1. Lines are centred by it, which looks right. */
export const capitalHeight = (): number => measure('H').actualBoundingBoxAscent / SIZE;
