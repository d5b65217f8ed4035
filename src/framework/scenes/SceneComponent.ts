import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { PresenterOptions } from '../presenters/Presenters';

/** A place of a scene that others find by its key, whatever the scene is built of. */
export interface SceneHolder {
  readonly key: string;
  readonly node: Node;
}

/** What a scene can be opened with. */
export interface SceneOptions {
  readonly presenters?: PresenterOptions;
}

/** Owns the life of its scene; each scene has one. */
export class SceneComponent extends Component {
  holders: readonly SceneHolder[] = [];

  getHolder(key: string): Node | null {
    return this.holders.find((holder) => holder.key === key)?.node ?? null;
  }

  /** The scene is loaded, but may still be covered. */
  async init(_options?: SceneOptions): Promise<void> {}

  /** The scene is in sight. */
  async run(): Promise<void> {}

  /** Another scene is about to take its place. */
  async release(): Promise<void> {}
}
