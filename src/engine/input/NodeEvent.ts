import type { Node } from '../nodes/Node';
import type { Path } from './Touch';

/** An inactive node hears nothing of the player, nor does a paused one; its children may. */
export const hears = (node: Node) => node.activeInHierarchy && !node.touchPaused;

/** An event that travels through the tree: down through the capture listeners, then up through the others. */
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

  /** No other node hears the event; the listeners beside this one still do. */
  stopPropagation(): void {
    this.#isStopped = true;
  }

  /** `bubbles`: whether the ordinary listeners above the target take part. */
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
