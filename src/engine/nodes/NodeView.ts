import { Container, type Matrix, ViewContainer } from 'pixi.js';
import type { Quad } from '../drawing/Quad';
import type { Node } from './Node';

/** The PixiJS container of a node. It holds the node's own drawings, and above them the views of its children. */
export class NodeView extends ViewContainer {
  readonly node: Node;
  /** The pipe that draws the quad; empty without one. */
  override renderPipeId = '';
  override readonly batched = true;
  override readonly allowChildren = true;
  #quad: Quad | null = null;
  /** The transformation by a camera. It is applied after the node's own. */
  #lens: Matrix | null = null;

  constructor(node: Node) {
    super({});
    this.node = node;
    this.sortableChildren = true;
  }

  get quad(): Quad | null {
    return this.#quad;
  }

  /** Sets the picture that the view draws itself, below its children. Must be called again when the picture changes. */
  draw(quad: Quad | null): void {
    if (!quad && !this.#quad) return;
    if (quad !== this.#quad) {
      this.#quad = quad;
      this.renderPipeId = quad ? 'quad' : '';
      this.#restructure();
    }
    this.onViewUpdate();
  }

  protected override updateBounds(): void {
    this._bounds.clear();
    if (!this.#quad) return;
    const { minX, minY, maxX, maxY } = this.#quad.bounds;
    this._bounds.addFrame(minX, minY, maxX, maxY);
  }

  get lens(): Matrix | null {
    return this.#lens;
  }

  set lens(matrix: Matrix | null) {
    if (matrix ? this.#lens?.equals(matrix) : !this.#lens) return;
    this.#lens = matrix;
    // PixiJS calls this method for everything that moves, so it is replaced only in views that have a lens.
    this.updateLocalTransform = matrix ? updateThroughLens : Container.prototype.updateLocalTransform;
    this._onUpdate();
  }

  /** Has the children sorted before the next frame is drawn. */
  reorder(): void {
    this.sortDirty = true;
    this.#restructure();
  }

  /** Destroys the drawings when the node is destroyed: they hold memory of the graphics card until then. */
  dropDrawings(): void {
    for (const child of [...this.children]) if (!(child instanceof NodeView)) destroyAll(child);
    this.renderGroup?.destroy();
  }

  #restructure(): void {
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }
}

/** Destroys each child by itself: with the option `children`, PixiJS does not free the shapes of `Graphics`. */
export function destroyAll(drawing: Container): void {
  for (const child of [...drawing.children]) destroyAll(child);
  drawing.destroy();
}

function updateThroughLens(this: NodeView): void {
  // Otherwise PixiJS would keep the matrix, to which the lens has been applied already.
  this._didContainerChangeTick++;
  Container.prototype.updateLocalTransform.call(this);
  if (this.lens) this.localTransform.prepend(this.lens);
}

/** Replaces PixiJS's own sorting, which forgets the original order of children whose `zIndex` changes for a time. */
NodeView.prototype.sortChildren = function (this: NodeView) {
  if (!this.sortDirty) return;
  this.sortDirty = false;
  let at = 0;
  for (const child of this.children) if (!(child instanceof NodeView)) this.children[at++] = child;
  for (const child of this.node.drawnChildren()) this.children[at++] = child.view;
};
