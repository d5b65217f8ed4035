import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { UIAnimationComponent } from './UIAnimationComponent';

export interface UIAnimationHolder {
  readonly key: string;
  readonly node: Node;
  readonly highlight?: Node;
}

/** Shows and hides several elements together, such as the interface of a scene. */
export class UIController extends Component {
  uiElements: readonly UIAnimationComponent[] = [];
  holders: readonly UIAnimationHolder[] = [];
  animationNode: Node | null = null;

  /** Resolves when all elements are shown. Without a duration, each takes its own. */
  async show(duration?: number): Promise<void> {
    await Promise.all(this.uiElements.map((element) => element.show(duration)));
  }

  async hide(duration?: number): Promise<void> {
    await Promise.all(this.uiElements.map((element) => element.hide(duration)));
  }

  getHolder(key: string): UIAnimationHolder | null {
    return this.holders.find((holder) => holder.key === key) ?? null;
  }

  addHolder(holder: UIAnimationHolder): void {
    this.holders = [...this.holders, holder];
  }
}
