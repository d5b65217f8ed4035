import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { PresenterOptions } from '../presenters/Presenters';

/** A node of the scene that other code finds by a key instead of a path. */
export interface SceneHolder {
  readonly key: string;
  readonly node: Node;
}

/** Options with which a scene is opened. */
export interface SceneOptions {
  readonly presenters?: PresenterOptions;
}

/** The main component of a scene. `SceneManager` calls its life cycle. */
export class SceneComponent extends Component {
  holders: readonly SceneHolder[] = [];

  getHolder(key: string): Node | null {
    return this.holders.find((holder) => holder.key === key)?.node ?? null;
  }

  /** Called when the scene has been loaded. It can still be covered by a transition. */
  async init(_options?: SceneOptions): Promise<void> {}

  /** Called when the scene is visible. */
  async run(): Promise<void> {}

  /** Called before another scene replaces this one. */
  async release(): Promise<void> {}
}
