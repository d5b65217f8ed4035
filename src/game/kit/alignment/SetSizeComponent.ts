import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';

/**
 * Gives its node the size of the largest of several others.
 * @waiting for a node that follows the size of several others
 */
export abstract class SetSizeComponent extends Component {
  side: 'height' | 'width' | 'both' = 'height';
  target!: Node;
  /** Whether the scale of the other nodes counts, and the size of their children. */
  useWorldSize = false;
  /** Whether the node follows later changes of the size. */
  dynamicMode = false;
  /** The node is smaller by this distance on each side. */
  horizontalMargin = 0;
  verticalMargin = 0;

  protected abstract sources(): readonly Node[];

  override onLoad(): void {
    this.#resize();
  }

  override onEnable(): void {
    if (this.dynamicMode) for (const source of this.sources()) source.on('size', this.#resize, this);
  }

  override onDisable(): void {
    for (const source of this.sources()) source.off('size', this.#resize, this);
  }

  #resize(): void {
    const sizes = this.sources().map((source) => (this.useWorldSize ? source.worldBox() : source));
    const largest = (side: 'width' | 'height', margin: number) =>
      Math.max(0, ...sizes.map((size) => size[side] - 2 * margin));
    if (this.side !== 'height') this.target.width = largest('width', this.horizontalMargin);
    if (this.side !== 'width') this.target.height = largest('height', this.verticalMargin);
  }
}

/** @waiting for a node that follows the size of several others, or of the scene */
export class StretchSizeComponent extends SetSizeComponent {
  nodes: readonly Node[] = [];

  protected override sources(): readonly Node[] {
    return this.nodes;
  }
}

/**
 * Gives its node the size of the scene.
 * @waiting for a node that follows the size of several others, or of the scene
 */
export class SetCanvasSizeComponent extends SetSizeComponent {
  protected override sources(): readonly Node[] {
    const canvas = scenes.find('Canvas');
    return canvas ? [canvas] : [];
  }
}
