import type { Node } from '../nodes/Node';
import type { Path } from './Touch';

/** Whether a node gets input events: it must be active and not paused. */
export const hears = (node: Node) => node.activeInHierarchy && !node.touchPaused;

/** An input event. It is sent down from the root to the target's capture listeners, then up to the others. */
export class NodeEvent {
  readonly type: string;
  readonly target: Node;
  /** The node whose listeners are being called. */
  currentTarget: Node;
  readonly #path: Path;
  #isStopped = false;

  constructor(type: string, path: Path) {
    this.type = type;
    this.#path = path;
    this.target = this.currentTarget = path[0];
  }

  /** The event does not reach further nodes. Other listeners of the same node are still called. */
  stopPropagation(): void {
    this.#isStopped = true;
  }

  /** If `bubbles` is false, ordinary listeners above the target are not called; capture listeners are. */
  send(bubbles = true): void {
    this.#pass(this.#path.toReversed(), true);
    this.#pass(bubbles ? this.#path : [this.target], false);
  }

  #pass(nodes: readonly Node[], capture: boolean): void {
    for (const node of nodes) {
      if (this.#isStopped) return;
      if (!hears(node)) continue;
      this.currentTarget = node;
      node.listeners(capture)?.emit(this.type, this);
    }
  }
}
