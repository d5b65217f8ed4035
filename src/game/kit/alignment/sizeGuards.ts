import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';

type Side = 'width' | 'height';

/**
 * Fits its node into a size whenever the node changes, for example because of a new picture. The proportions stay the
 * same.
 * @waiting for a node that must not grow beyond a limit
 */
export class NodeSizeGuardComponent extends Component {
  /** The side that gets the given length. With "all", neither side is longer than given. */
  side: Side | 'all' = 'height';
  /** The default is the first size of the node. */
  size: Size | null = null;
  #isFitting = false;

  override onLoad(): void {
    const { width, height } = this.node;
    this.size ??= { width, height };
    this.node.on('size', this.#guard, this);
    this.#guard();
  }

  /** Returns the size for the node if this side decides. */
  protected fit(side: Side, { width, height }: Size, wanted: Size): Size {
    const factor = side === 'width' ? wanted.width / width : wanted.height / height;
    return { width: width * factor, height: height * factor };
  }

  #guard(): void {
    const { node, size } = this;
    if (!size || this.#isFitting) return;
    const isWide = size.width / node.width < size.height / node.height;
    const side = this.side === 'all' ? (isWide ? 'width' : 'height') : this.side;
    const { width, height } = this.fit(side, node, size);
    // A node without a width or a height has no proportions.
    if (!Number.isFinite(width) || !Number.isFinite(height)) return;
    this.#isFitting = true;
    node.setSize(width, height);
    this.#isFitting = false;
  }
}

/**
 * Keeps the proportions of its node by changing the other side.
 * @waiting for a picture that a layout resizes, and that must keep its proportions; for a new picture, `fitPicture`
 * does so
 */
export class NodeSideRatioGuardComponent extends NodeSizeGuardComponent {
  protected override fit(side: Side, { width, height }: Size, ratio: Size): Size {
    return side === 'height'
      ? { width: (height * ratio.width) / ratio.height, height }
      : { width, height: (width * ratio.height) / ratio.width };
  }
}
