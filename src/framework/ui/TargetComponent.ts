import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** The keys of marked nodes. Code that marks a node declares its key here. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- The game fills it.
export interface TargetKeys {}
export type TargetKey = TargetKeys[keyof TargetKeys];

/** Marks a node so that other code finds it by a key instead of a path. */
export class TargetComponent extends Component {
  key!: TargetKey;
  #target: Node | null = null;

  /** The component's own node, unless another is given. */
  get target(): Node {
    return this.#target ?? this.node;
  }

  set target(node: Node) {
    this.#target = node;
  }

  isEqual(key: unknown): boolean {
    return key === this.key;
  }
}
