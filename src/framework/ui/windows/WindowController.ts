import { runAll } from '#core/runAll';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { WindowComponent } from './WindowComponent';

/**
 * Shows and hides the windows of a scene, as children of its node. An error of a listener does not stop the
 * others or the window, and is thrown at the end.
 */
export class WindowController extends Component {
  /** Whether the node always has the size of its target. */
  fitTarget = false;
  /** "Canvas", unless another node is given. */
  target: Node | null = null;
  /** The smallest height for which windows are designed. On lower screens they are scaled down. */
  leastHeight = 0;

  override onLoad(): void {
    if (!this.fitTarget) return;
    this.target ??= scenes.find('Canvas');
    this.target?.on('size', this.#fit, this);
    this.#fit();
  }

  /** A window that is shown again keeps its place. */
  async show(window: WindowComponent): Promise<void> {
    if (!window.isValid) return;
    if (!window.node.parent) this.node.addChild(window.node);
    await runAll(
      () => window.events.emitToAll(WindowComponent.EVENT_SHOW),
      () => window.show(),
      () => window.events.emitToAll(WindowComponent.EVENT_SHOWN),
      () => this.#forwardTouches(window),
    );
  }

  /** The same as `show`. */
  open(window: WindowComponent): Promise<void> {
    return this.show(window);
  }

  async hide(window: WindowComponent): Promise<void> {
    if (!window.isValid) return;
    await runAll(
      () => window.events.emitToAll(WindowComponent.EVENT_HIDE),
      () => window.hide(),
      () => window.events.emitToAll(WindowComponent.EVENT_HIDDEN),
    );
  }

  async close(window: WindowComponent): Promise<void> {
    await runAll(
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
