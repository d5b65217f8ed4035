import { Container, type Matrix } from 'pixi.js';
import type { Node } from './Node';

/** The PixiJS side of a node: its own drawings, and above them the views of its children. */
export class NodeView extends Container {
  readonly node: Node;
  /** Applied over the node's own place: how a camera shows it. Nodes themselves know nothing of it. */
  #lens: Matrix | null = null;

  constructor(node: Node) {
    super();
    this.node = node;
    this.sortableChildren = true;
  }

  get lens(): Matrix | null {
    return this.#lens;
  }

  set lens(matrix: Matrix | null) {
    if (matrix ? this.#lens?.equals(matrix) : !this.#lens) return;
    this.#lens = matrix;
    // PixiJS calls this for all that moves, so only a view under a lens has a version of its own.
    this.updateLocalTransform = matrix ? updateThroughLens : Container.prototype.updateLocalTransform;
    this._onUpdate();
  }

  /** Asks for the children's order to be looked at before the next drawing. */
  reorder(): void {
    this.sortDirty = true;
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }
}

function updateThroughLens(this: NodeView): void {
  // PixiJS keeps a matrix that is up to date; this one has to be made from the start.
  this._didContainerChangeTick++;
  Container.prototype.updateLocalTransform.call(this);
  if (this.lens) this.localTransform.prepend(this.lens);
}

/** PixiJS sorts in place and forgets the order among equals; the node remembers it. */
NodeView.prototype.sortChildren = function (this: NodeView) {
  if (!this.sortDirty) return;
  this.sortDirty = false;
  let at = 0;
  for (const child of this.children) if (!(child instanceof NodeView)) this.children[at++] = child;
  for (const child of this.node.drawnChildren()) this.children[at++] = child.view;
};
