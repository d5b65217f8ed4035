import {
  BatchableSprite,
  ExtensionType,
  type InstructionSet,
  multiplyColors,
  type Renderer,
  type RenderPipe,
  type Texture,
} from 'pixi.js';
import { ORIGIN, type Vec2 } from '../geometry';
import type { NodeView } from '../nodes/NodeView';

/**
 * A plain picture that the view of a node draws itself, below all else. Most nodes are just that, and a PixiJS
 * container more for each would cost them a third of their speed.
 */
export class Quad extends BatchableSprite {
  declare renderable: NodeView;
  #tint = 0xffffff;

  constructor(view: NodeView, texture: Texture) {
    super();
    this.renderable = view;
    this.texture = texture;
    this.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }

  /** Unlike that of a container, this colour does not reach the children. */
  set tint(color: number) {
    this.#tint = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
  }

  override get color(): number {
    const { groupColor, groupColorAlpha } = this.renderable;
    return multiplyColors(this.#tint, groupColor) | (groupColorAlpha & 0xff000000);
  }

  /** Around the node's origin. A negative scale turns the picture over. */
  place(anchor: Vec2, scale: Vec2): void {
    const { orig, trim } = this.texture;
    const { width, height } = trim ?? orig;
    // Only those of `trim` are an offset; `orig` has the texture's place on its source there.
    const { x, y } = trim ?? ORIGIN;
    this.bounds.minX = (x - anchor.x * orig.width) * scale.x;
    this.bounds.minY = (y - anchor.y * orig.height) * scale.y;
    this.bounds.maxX = this.bounds.minX + width * scale.x;
    this.bounds.maxY = this.bounds.minY + height * scale.y;
    if (this.renderable.quad) this.renderable.draw(this);
  }

  set visible(isVisible: boolean) {
    this.renderable.draw(isVisible ? this : null);
  }

  override destroy(): void {
    this.visible = false;
    super.destroy();
  }
}

/** Has PixiJS draw the quads of views in one go with all other pictures. */
export class QuadPipe implements RenderPipe<NodeView> {
  static readonly extension = { type: ExtensionType.WebGLPipes, name: 'quad' } as const;
  readonly #renderer: Renderer;

  constructor(renderer: Renderer) {
    this.#renderer = renderer;
  }

  addRenderable(view: NodeView, instructions: InstructionSet): void {
    const quad = view.quad!;
    quad.transform = view.groupTransform;
    this.#renderer.renderPipes.batch.addToBatch(quad, instructions);
  }

  updateRenderable({ quad }: NodeView): void {
    quad!._batcher.updateElement(quad!);
  }

  /** Whether a new texture needs the batches to be made anew. */
  validateRenderable({ quad }: NodeView): boolean {
    return !quad!._batcher.checkAndUpdateTexture(quad!, quad!.texture);
  }

  destroy(): void {}
}
