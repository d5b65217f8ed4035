import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { PresenterOptions } from '../presenters/Presenters';

/** The names of the nodes that other code finds in a scene. Each scene adds its own. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- The scenes fill it.
export interface SceneHolders {}
export type HolderName = SceneHolders[keyof SceneHolders];

/** The nodes with these names, all of which must exist. */
export type Holders<Name extends HolderName> = Readonly<Record<Name, Node>>;

/** Options with which a scene is opened. */
export interface SceneOptions {
  readonly presenters?: PresenterOptions;
}

/** The main component of a scene. `SceneManager` calls its life cycle. */
export class SceneComponent extends Component {
  holders: Partial<Holders<HolderName>> = {};

  getHolder(name: HolderName): Node | null {
    return this.holders[name] ?? null;
  }

  /** Called when the scene has been loaded. It can still be covered by a transition. */
  async init(_options?: SceneOptions): Promise<void> {}

  /** Called when the scene is visible. */
  async run(): Promise<void> {}

  /** Called before another scene replaces this one. */
  async release(): Promise<void> {}
}
