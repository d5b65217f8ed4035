import { Container, type Matrix, ViewContainer } from 'pixi.js';
import type { Quad } from '../drawing/Quad';
import type { Node } from './Node';

/** The PixiJS side of a node: its own drawings, and above them the views of its children. */
export class NodeView extends ViewContainer {
  readonly node: Node;
  /** Names what draws the quad, as long as there is one. */
  override renderPipeId = '';
  override readonly batched = true;
  override readonly allowChildren = true;
  #quad: Quad | null = null;
  /** Applied over the node's own place: how a camera shows it. Nodes themselves know nothing of it. */
  #lens: Matrix | null = null;

  constructor(node: Node) {
    super({});
    this.node = node;
    this.sortableChildren = true;
  }

  get quad(): Quad | null {
    return this.#quad;
  }

  /** Has the view draw a picture itself, below all else; to be called again when the picture has changed. */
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
    // PixiJS calls this for all that moves, so only a view under a lens has a version of its own.
    this.updateLocalTransform = matrix ? updateThroughLens : Container.prototype.updateLocalTransform;
    this._onUpdate();
  }

  /** Asks for the children's order to be looked at before the next drawing. */
  reorder(): void {
    this.sortDirty = true;
    this.#restructure();
  }

  /** For the node's end: drawings of one's own hold memory of the graphics card until they are destroyed. */
  dropDrawings(): void {
    for (const child of [...this.children]) if (!(child instanceof NodeView)) destroyAll(child);
  }

  #restructure(): void {
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }
}

/** One by one: told to destroy the children too, PixiJS would keep the shapes that a drawing owns. */
function destroyAll(drawing: Container): void {
  for (const child of [...drawing.children]) destroyAll(child);
  drawing.destroy();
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
