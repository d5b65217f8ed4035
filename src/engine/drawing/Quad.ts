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
 * A plain picture that the node's view draws itself, below its children. Most nodes show just one such picture; another
 * PixiJS container for each would make frames with many sprites a third slower.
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

  /** Unlike the tint of a container, it does not apply to the children. */
  set tint(color: number) {
    this.#tint = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
  }

  override get color(): number {
    const { groupColor, groupColorAlpha } = this.renderable;
    return multiplyColors(this.#tint, groupColor) | (groupColorAlpha & 0xff000000);
  }

  /** Places the picture around the node's origin. A negative scale mirrors it. */
  place(anchor: Vec2, scale: Vec2): void {
    const { orig, trim } = this.texture;
    const { width, height } = trim ?? orig;
    // `trim.x` and `trim.y` are an offset, but `orig.x` and `orig.y` are the texture's place on its source.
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

/** The PixiJS render pipe for quads: it puts them into the same batches as all other sprites. */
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

  /** Returns whether the batches must be rebuilt for a new texture. */
  validateRenderable({ quad }: NodeView): boolean {
    return !quad!._batcher.checkAndUpdateTexture(quad!, quad!.texture);
  }

  destroy(): void {}
}
