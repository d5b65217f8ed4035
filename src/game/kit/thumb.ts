import { screen } from '#engine/screen';

/** Returns the smallest number of device pixels per unit with which a button of 88 units is large enough for a thumb. */
export const thumbScale = (): number => 0.5 * screen.density;

/**
 * Returns how much larger than the rest of the interface a window should be. On a phone in landscape format, the units
 * of the first scene are too small for a thumb, since its whole picture is visible. In portrait format, windows are as
 * wide as the screen already.
 */
export function enlargement(): number {
  const { width, height } = screen.frame;
  return width > height ? Math.max(1, thumbScale() / screen.scale) : 1;
}
