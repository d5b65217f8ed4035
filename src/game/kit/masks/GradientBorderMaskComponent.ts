import type { Material } from '#engine/drawing/Material';
import { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { platform } from '#engine/platform';

/**
 * Hides one side of its node gradually, by drawing the same part of another node's picture above it.
 * @waiting for cards that fade out at both sides
 */
export class GradientBorderMaskComponent extends Component {
  static override readonly requires = [Sprite];

  side: 'left' | 'right' = 'left';
  target: Node | null = null;
  /** The width of the fading border. */
  gradientSize = 50;
  /** The material, such as `materials.border`. */
  material: Material | null = null;
  /** Whether the mask is used only on computers, and not on phones. */
  onlyOnDesktop = true;

  get isValidMask(): boolean {
    const isSeen = !(this.onlyOnDesktop && platform.mobile);
    return this.target !== null && this.material !== null && this.gradientSize !== 0 && isSeen;
  }

  override onLoad(): void {
    const { node, target } = this;
    if (!this.isValidMask || !target) return;
    const frame = target.getComponent(Sprite)?.frame;
    if (frame) node.need(Sprite).frame = frame;
    node.anchorX = this.side === 'left' ? 1 : 0;
    const draw = () => this.#draw(target);
    node.on('position', draw, this);
    target.on('size', draw, this);
    draw();
  }

  #draw(target: Node): void {
    const { node, side, gradientSize } = this;
    const isLeft = side === 'left';
    const sprite = node.need(Sprite);
    sprite.material = this.material;
    const { width, height, scaleX, scaleY } = target;
    const edge = node.placeIn(target).x + width * target.anchorX;
    const own = Math.max(0, isLeft ? edge : width - edge);
    node.setScale(scaleX, scaleY);
    node.setSize(own, height);
    const cut = width && edge / width;
    const fade = own && gradientSize / own;
    sprite.material?.set('renderFrom', { x: isLeft ? 0 : cut, y: 0 });
    sprite.material?.set('renderTo', { x: isLeft ? cut : 1, y: 1 });
    sprite.material?.set('gradientX', isLeft ? { x: 0, y: fade } : { x: fade, y: 0 });
  }
}
