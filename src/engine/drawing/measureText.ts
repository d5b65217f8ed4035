import { fontOf } from './typeface';

/** Large enough that nothing is rounded. */
const SIZE = 100;

let context: CanvasRenderingContext2D | undefined;

function measure(text: string): TextMetrics {
  if (!context) {
    context = document.createElement('canvas').getContext('2d')!;
    context.font = fontOf(SIZE);
  }
  return context.measureText(text);
}

/** In the game's typeface, at font size 1. */
export const textWidth = (text: string): number => measure(text).width / SIZE;

/** The height of a capital letter at font size 1: its middle is what the eye takes for the middle of a line. */
export const capitalHeight = (): number => measure('H').actualBoundingBoxAscent / SIZE;
