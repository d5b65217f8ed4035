import type { Component } from '../nodes/Component';
import { checkBundle } from './prefabs';

/** The options that the component's `initialize` takes. */
export type OptionsOf<T extends Component> = T extends { initialize(options?: infer Options): void }
  ? NonNullable<Options>
  : never;

/** A prefab together with the options for its component. */
export type Configured<T extends Component> = OptionsOf<T> & { readonly prefab: ComponentPrefab<T> };

/**
 * A prefab whose root has a certain component. Code passes on this object instead of its path, so that the compiler
 * knows the type of the component. `build` adds the component last, and returns it:
 *
 *     export const level = new ComponentPrefab('windows/level', () => column({}, …).addComponent(Level, { bar }));
 */
export class ComponentPrefab<T extends Component> {
  constructor(
    readonly path: string,
    private readonly build: () => T,
  ) {}

  /** Builds a tree without a parent and returns its component. The prefab's bundle must be open. */
  create(): T {
    checkBundle(this.path);
    return this.build();
  }

  /** Adds the component's options, for tables: `content: helpLayout.with({ text: 'help' })`. */
  with(options: OptionsOf<T>): Configured<T> {
    return Object.assign({}, options, { prefab: this });
  }
}
