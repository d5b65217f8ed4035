import type { TouchEvent } from '#engine/input/TouchEvent';
import type { WheelTurn } from '#engine/input/WheelTurn';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';

const WHEEL_STEP = 3;
const SCROLL_DURATION = 0.3;

/**
 * Lets the player move a large picture within this node, and zoom it with the wheel.
 * @waiting for a large picture to move and zoom
 */
export class ViewControlComponent extends Component {
  target: Node | null = null;
  minScaling = 0.1;
  maxScaling = 2.5;
  #scaling = 100;

  /** From 0, as far away as it may be, to 100. */
  get scaling(): number {
    return this.#scaling;
  }

  set scaling(value: number) {
    this.#scaling = Math.max(0, Math.min(100, value));
    if (!this.target) return;
    this.target.scale = this.minScaling + ((this.maxScaling - this.minScaling) * this.#scaling) / 100;
    this.#keepInView(this.target);
  }

  override onEnable(): void {
    this.node.on('touch-move', this.#onMove, this);
    this.node.on('wheel', this.#onWheel, this);
  }

  override onDisable(): void {
    this.node.off('touch-move', this.#onMove, this);
    this.node.off('wheel', this.#onWheel, this);
  }

  /** Brings a part of the target to the middle. */
  async scrollToNode(node: Node, animated = false, scale = this.target?.scale ?? 1): Promise<void> {
    const { target } = this;
    if (!target) return;
    const before = target.scale;
    target.scale = scale;
    const { x, y } = node.placeIn(this.node);
    target.scale = before;
    const place = { x: target.x - x, y: target.y - y, scale };
    if (animated) await target.run(to(SCROLL_DURATION, place)).done;
    else Object.assign(target, place);
  }

  #onMove({ touch }: TouchEvent): void {
    if (!this.target) return;
    this.target.x += touch.delta.x;
    this.target.y += touch.delta.y;
    this.#keepInView(this.target);
  }

  #onWheel({ scrollY }: WheelTurn): void {
    this.scaling += WHEEL_STEP * Math.sign(scrollY);
  }

  /** Keeps the edges of the target outside of the view, unless the target is smaller. */
  #keepInView(target: Node): void {
    const { width, height } = this.node;
    const [spareX, spareY] = [target.width * target.scale - width, target.height * target.scale - height];
    target.x = Math.min(Math.max(target.x, -spareX * target.anchorX), spareX * target.anchorX);
    target.y = Math.min(Math.max(target.y, -spareY * target.anchorY), spareY * target.anchorY);
  }
}
