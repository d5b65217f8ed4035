import type { WebGLRenderer } from 'pixi.js';
import { sheetsOnCard, type SheetSource } from './SheetSource';

/**
 * The most bytes that pictures take on the graphics card, unless a single frame needs more. Phones close a page that
 * takes too many.
 */
const ROOM = 160e6;

/** Four bytes for each pixel, and a third more for the smaller copies of the picture. */
const weightOf = ({ pixelWidth, pixelHeight }: SheetSource): number => (pixelWidth * pixelHeight * 4 * 4) / 3;

/**
 * Must be called after a frame is drawn. If the pictures take too much memory on the graphics card, it removes those
 * that have not been drawn for the longest time. PixiJS puts them back when they are drawn again.
 */
export function spareCard({ gc }: WebGLRenderer, room = ROOM): void {
  let weight = 0;
  for (const sheet of sheetsOnCard) weight += weightOf(sheet);
  if (weight <= room) return;
  const unseen = [...sheetsOnCard].filter((sheet) => sheet._gcLastUsed < gc.now);
  for (const sheet of unseen.sort((a, b) => a._gcLastUsed - b._gcLastUsed)) {
    if (weight <= room) return;
    weight -= weightOf(sheet);
    sheet.unload();
  }
}
