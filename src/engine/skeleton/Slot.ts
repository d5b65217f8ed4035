import type { Bone } from './Bone';
import type { SlotJson } from './SkeletonData';

/** The current state of a slot: a layer of the figure that shows one attachment. */
export class Slot {
  attachment: string | null = null;
  /** 0xRRGGBB */
  tint = 0xffffff;
  alpha = 1;

  constructor(
    readonly setup: SlotJson,
    readonly bone: Bone,
  ) {
    this.reset();
  }

  get name(): string {
    return this.setup.name;
  }

  reset(): void {
    this.resetAttachment();
    this.resetColor();
  }

  resetAttachment(): void {
    this.attachment = this.setup.attachment ?? null;
  }

  resetColor(): void {
    const [red, green, blue, alpha] = channels(this.setup.color ?? 'ffffff');
    this.setColor(red, green, blue, alpha);
  }

  /** Channels from 0 to 255. */
  setColor(red: number, green: number, blue: number, alpha: number): void {
    this.tint = (Math.round(red) << 16) | (Math.round(green) << 8) | Math.round(blue);
    this.alpha = alpha / 255;
  }
}

/** Red, green, blue and alpha, 0 to 255 each, of "rrggbb" or "rrggbbaa". */
export function channels(color: string): [number, number, number, number] {
  const value = parseInt(color.padEnd(8, 'f'), 16);
  return [(value >>> 24) & 255, (value >>> 16) & 255, (value >>> 8) & 255, value & 255];
}
