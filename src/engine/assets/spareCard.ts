import type { WebGLRenderer } from 'pixi.js';
import { sheetsOnCard, type SheetSource } from './SheetSource';

/** The bytes of pictures that may stay on the graphics card unseen: phones close a page that takes too many. */
const ROOM = 160e6;

/** Four bytes a pixel, and a third more for the smaller copies. */
const weightOf = ({ pixelWidth, pixelHeight }: SheetSource): number => (pixelWidth * pixelHeight * 4 * 4) / 3;

/**
 * To be called after a frame is drawn. If the pictures on the graphics card take too much room, those leave it that have
 * not been seen for longest; what the frame shows stays. They are back in the frame that shows them again.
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
