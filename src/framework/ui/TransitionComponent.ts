import { Component } from '#engine/nodes/Component';

/** Base of views with animations for showing and hiding. Times are in seconds. */
export class TransitionComponent extends Component {
  invisibleOnLoad = false;
  disabledOnLoad = false;
  showAnimationDuration = 0;
  hideAnimationDuration = 0;

  override onLoad(): void {
    this.reset();
  }

  /** Returns to the state after loading. */
  reset(): void {
    if (this.disabledOnLoad) this.disable();
    if (this.invisibleOnLoad) this.node.opacity = 0;
  }

  enable(): void {
    this.node.active = true;
  }

  disable(): void {
    this.node.active = false;
  }

  async show(): Promise<void> {}

  async hide(): Promise<void> {}
}
