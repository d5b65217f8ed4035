import { Component } from '#engine/nodes/Component';
import { fade, stopFade } from './fade';

/**
 * Fades a part of the interface in and out. After a fade-out, the node is inactive. If it is hidden without a fade, it
 * stays active, and keeps its place in a layout.
 */
export class VisibleComponent extends Component {
  /** Whether `show` and `hide` fade by default. */
  animated = false;
  /** The durations are in seconds. */
  showDuration = 0.5;
  hideDuration = 0.3;
  hideOnLoad = true;
  /** Whether it is shown in its first frame. */
  autoShow = false;
  #isVisible = false;

  /** Whether it is visible or fading in. */
  get isVisible(): boolean {
    return this.#isVisible;
  }

  override onLoad(): void {
    // `show` may have been called before the node was in the scene.
    if (this.#isVisible) return;
    this.#isVisible = true;
    if (this.hideOnLoad) void this.hide(false);
  }

  override start(): void {
    if (this.autoShow && !this.#isVisible) void this.#become(true);
  }

  async show(animated?: boolean): Promise<void> {
    if (this.#isVisible) return;
    this.#isVisible = true;
    Object.assign(this.node, { active: true, opacity: 0 });
    await this.#become(true, animated);
  }

  async hide(animated?: boolean): Promise<void> {
    if (this.#isVisible) await this.#become(false, animated);
  }

  async #become(isVisible: boolean, animated = this.animated): Promise<void> {
    this.#isVisible = isVisible;
    if (animated) return fade(this.node, isVisible, isVisible ? this.showDuration : this.hideDuration);
    stopFade(this.node);
    this.node.opacity = isVisible ? 255 : 0;
  }
}

/** Hides itself some time after it was shown. */
export class TemporaryVisibleComponent extends VisibleComponent {
  /** The time in seconds. */
  duration = 2;

  override onLoad(): void {
    if (!this.isVisible) this.node.active = false;
  }

  /** If it is visible already, its time starts again. */
  override async show(animated?: boolean): Promise<void> {
    this.unschedule();
    await super.show(animated);
    this.unschedule();
    if (this.isVisible) this.scheduleOnce(() => this.hide(animated), this.duration);
  }

  override hide(animated?: boolean): Promise<void> {
    this.unschedule();
    return super.hide(animated);
  }
}
