import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';

/** One page of the gallery. */
export interface Exhibit {
  readonly title: string;
  /** Path of the picture on its card in the menu. */
  readonly icon: PicturePath;
  /** What there is to do. */
  readonly hint: string;
  /** A tree around the middle of the page, which shows 680 by 960 units of it on the smallest screen. */
  build(): Node;
}
