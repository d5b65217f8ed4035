import { Container } from 'pixi.js';
import { Component } from '../nodes/Component';
import type { Drawing } from '../nodes/NodeShape';
import { destroyAll } from '../nodes/NodeView';
import type { Material, MaterialInstance } from './Material';
import { Quad } from './Quad';

/** Multiplies two colours channel by channel. */
export function multiplyColors(a: number, b: number): number {
  if (a === 0xffffff) return b;
  if (b === 0xffffff) return a;
  const channel = (shift: number) => Math.round((((a >> shift) & 255) * ((b >> shift) & 255)) / 255) << shift;
  return channel(16) | channel(8) | channel(0);
}

/** The grey of the same brightness. */
function greyOf(color: number): number {
  const [red, green, blue] = [color >> 16, (color >> 8) & 255, color & 255];
  return Math.round(0.3 * red + 0.59 * green + 0.11 * blue) * 0x010101;
}

/**
 * A component that draws one PixiJS picture below the node's children. The picture uses the node's coordinates, with y
 * up. PixiJS draws bitmaps and texts with y down, so these are flipped with a negative `scale.y`.
 */
export abstract class Renderable<P extends Container | Quad = Container>
  extends Component
  implements Drawing
{
  #picture: P | null = null;
  #material: MaterialInstance | null = null;
  #shade = 0xffffff;
  #grey = false;
  #isShown = true;

  /** Called when the component is added to its node. */
  protected abstract createPicture(): P;

  /** Applies the node's size and anchor to the picture. Called when size, anchor or colour of the node change. */
  protected abstract shape(picture: P): void;

  protected override onAttach(): void {
    this.replacePicture();
    this.node.addDrawing(this);
  }

  protected override onRelease(): void {
    this.node.removeDrawing(this);
    if (this.#picture instanceof Container) destroyAll(this.#picture);
    else this.#picture?.destroy();
    this.#picture = null;
  }

  /** Null once the component is destroyed. */
  get picture(): P | null {
    return this.#picture;
  }

  /** Creates the picture again, after a change of its type. */
  protected replacePicture(): void {
    this.#picture?.destroy();
    this.#picture = this.createPicture();
    this.#picture.visible = this.enabled && this.#isShown;
    if (this.#picture instanceof Container) {
      const { view } = this.node;
      if (this.#material) this.#picture.filters = [this.#material.filter];
      view.addChildAt(this.#picture, this.node.isLowest(this) ? 0 : view.children.length);
    }
    this.fit();
  }

  fit(): void {
    if (!this.#picture) return;
    const { color } = this.node;
    this.#picture.tint = multiplyColors(this.#grey ? greyOf(color) : color, this.#shade);
    this.shape(this.#picture);
  }

  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(value: boolean) {
    super.enabled = value;
    if (this.#picture) this.#picture.visible = value && this.#isShown;
  }

  /** Whether there is anything to draw. */
  protected set isShown(value: boolean) {
    this.#isShown = value;
    if (this.#picture) this.#picture.visible = value && this.enabled;
  }

  /** A colour that is multiplied with the node's, for a temporary state such as a pressed button. */
  get shade(): number {
    return this.#shade;
  }

  set shade(value: number) {
    if (value === this.#shade) return;
    this.#shade = value;
    this.fit();
  }

  /** Whether it is drawn in shades of grey, as disabled controls are. */
  get grey(): boolean {
    return this.#grey;
  }

  set grey(value: boolean) {
    if (value === this.#grey) return;
    this.#grey = value;
    this.fit();
  }

  /**
   * Setting a material creates an instance for this picture, which the getter returns; null removes it. An instance that
   * has been removed can be set again.
   */
  get material(): MaterialInstance | null {
    return this.#material;
  }

  set material(material: Material | MaterialInstance | null) {
    this.#material = material && 'instantiate' in material ? material.instantiate(this.node) : material;
    // A filter needs a container of its own: on the node's view it would apply to the children too.
    if (this.#picture instanceof Quad) this.replacePicture();
    else if (this.#picture) this.#picture.filters = this.#material ? [this.#material.filter] : [];
  }
}
