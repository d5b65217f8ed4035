import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';

/** One page of the gallery. */
export interface Exhibit {
  readonly title: string;
  /** The path of the picture on its card in the menu. */
  readonly icon: PicturePath;
  /** A text that explains what to do on the page. */
  readonly hint: string;
  /** Builds the nodes around the middle of the page. The smallest screen shows 680 by 960 units. */
  build(): Node;
}
