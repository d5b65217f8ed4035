import { inTurn } from '#core/inTurn';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { WindowComponent } from './WindowComponent';

/**
 * Brings the windows of a scene in and out; they stand below its node. What goes wrong in one of a window's listeners
 * keeps neither the others nor the window from their turn, and is told at the end.
 */
export class WindowController extends Component {
  /** Whether the node covers its target, whatever becomes of the screen. */
  fitTarget = false;
  /** "Canvas", unless another node is given. */
  target: Node | null = null;
  /** So many units high is every window's room: on a lower screen all of them are smaller. */
  leastHeight = 0;

  override onLoad(): void {
    if (!this.fitTarget) return;
    this.target ??= scenes.find('Canvas');
    this.target?.on('size', this.#fit, this);
    this.#fit();
  }

  /** A window that comes back takes the place it had. */
  async show(window: WindowComponent): Promise<void> {
    if (!window.isValid) return;
    if (!window.node.parent) this.node.addChild(window.node);
    await inTurn(
      () => window.events.emitToAll(WindowComponent.EVENT_SHOW),
      () => window.show(),
      () => window.events.emitToAll(WindowComponent.EVENT_SHOWN),
      () => this.#forwardTouches(window),
    );
  }

  async hide(window: WindowComponent): Promise<void> {
    if (!window.isValid) return;
    await inTurn(
      () => window.events.emitToAll(WindowComponent.EVENT_HIDE),
      () => window.hide(),
      () => window.events.emitToAll(WindowComponent.EVENT_HIDDEN),
    );
  }

  async close(window: WindowComponent): Promise<void> {
    await inTurn(
      () => this.hide(window),
      () => window.node.destroy(),
    );
  }

  /** Tells the window of touches beside it, until it begins to hide. */
  #forwardTouches({ events }: WindowComponent): void {
    const forward = () => events.emitToAll(WindowComponent.EVENT_TOUCH_END);
    this.node.on('touch-end', forward);
    events.once(WindowComponent.EVENT_HIDE, () => this.node.off('touch-end', forward));
  }

  #fit(): void {
    if (!this.target) return;
    const { width, height } = this.target;
    const scale = Math.min(1, height / Math.max(1, this.leastHeight));
    this.node.scale = scale;
    this.node.setSize(width / scale, height / scale);
  }
}
