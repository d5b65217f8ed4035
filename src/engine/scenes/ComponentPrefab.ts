import type { Component } from '../nodes/Component';
import { checkBundle } from './prefabs';

/** What a component can be told when it has been built: what its `initialize` takes. */
export type OptionsOf<T extends Component> = T extends { initialize(options?: infer Options): void }
  ? NonNullable<Options>
  : never;

/** A prefab, and beside it what its component is to be told. */
export type Configured<T extends Component> = OptionsOf<T> & { readonly prefab: ComponentPrefab<T> };

/**
 * A prefab that is made for one component, which stands on its root. It is handed over as it is, not by its path, so
 * that the compiler knows what it builds. `build` ends by adding the component:
 *
 *     export const level = new ComponentPrefab('windows/level', () => column({}, …).addComponent(Level, { bar }));
 */
export class ComponentPrefab<T extends Component> {
  constructor(
    readonly path: string,
    private readonly build: () => T,
  ) {}

  /** Builds a detached tree and hands out its component. The prefab's bundle has to be open. */
  create(): T {
    checkBundle(this.path);
    return this.build();
  }

  /** For tables: `content: helpLayout.with({ text: 'help' })`. */
  with(options: OptionsOf<T>): Configured<T> {
    return Object.assign({}, options, { prefab: this });
  }
}
