import sharp from 'sharp';
import { fingerprintOfModules } from '../../../scripts/assets/fingerprintOfModules';
import { remembered } from '../../../scripts/assets/remembered';
import type { Picture } from '../Picture';

/** The side of the squares in which pictures are measured, in their own units. */
const SQUARE = 16;
/** Squares with a lower opacity, such as those of shadows and glass, hide nothing. */
const OPAQUE = 150;

export interface Silhouette {
  /** The area of the opaque part. */
  readonly size: number;
  /** Returns whether the picture is opaque at this place, which is counted from the middle of its lower edge. */
  covers(x: number, y: number): boolean;
}

const TOOLS = fingerprintOfModules('content/art/iso/silhouette.ts');

/** Returns the opacity of each square, row by row from the top. */
const measure = (svg: string): Promise<Buffer> =>
  sharp(Buffer.from(svg)).ensureAlpha().extractChannel('alpha').raw().toBuffer();

export async function silhouetteOf({ width, height, svg }: Picture): Promise<Silhouette> {
  const [columns, rows] = [Math.ceil(width / SQUARE), Math.ceil(height / SQUARE)];
  const small = `<svg xmlns="http://www.w3.org/2000/svg" width="${columns}" height="${rows}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="none">${svg}</svg>`;
  const squares = await remembered(TOOLS, small, () => measure(small));
  return {
    size: squares.filter((opacity) => opacity > OPAQUE).length * SQUARE ** 2,
    covers(x, y) {
      const [column, row] = [Math.floor((x / width + 0.5) * columns), Math.floor((1 - y / height) * rows)];
      const isInside = column >= 0 && column < columns && row >= 0 && row < rows;
      return isInside && squares[row * columns + column]! > OPAQUE;
    },
  };
}
