import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';

type Side = 'width' | 'height';

/**
 * Fits its node into a size whenever others change it, such as a new picture. It keeps its proportions.
 * @waiting for a node that must not grow beyond a limit
 */
export class NodeSizeGuardComponent extends Component {
  /** Which side is to be as given; with "all" neither is larger. */
  side: Side | 'all' = 'height';
  /** If none is given, the size that the node has at first. */
  size: Size | null = null;
  #isFitting = false;

  override onLoad(): void {
    const { width, height } = this.node;
    this.size ??= { width, height };
    this.node.on('size', this.#guard, this);
    this.#guard();
  }

  /** The size that the node should have, given the side that decides. */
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
    // Something without a width or a height has no proportions.
    if (!Number.isFinite(width) || !Number.isFinite(height)) return;
    this.#isFitting = true;
    node.setSize(width, height);
    this.#isFitting = false;
  }
}

/**
 * Keeps the proportions of its node: one side follows the other.
 * @waiting for a picture that a layout resizes, and that must keep its proportions; for a new picture, `fitPicture` does so
 */
export class NodeSideRatioGuardComponent extends NodeSizeGuardComponent {
  protected override fit(side: Side, { width, height }: Size, ratio: Size): Size {
    return side === 'height'
      ? { width: (height * ratio.width) / ratio.height, height }
      : { width, height: (width * ratio.height) / ratio.width };
  }
}
