import type { Component } from './Component';
import type { ComponentKey, ComponentTypes } from './ComponentTypes';

/**
 * Many markers look the same to the compiler, so a class must also name the key it stands under. Each takes the
 * options of its own kind: what a saved payload or an item's configuration holds.
 */
export type ComponentClasses = {
  readonly [Key in ComponentKey]?: (new (options: never) => ComponentTypes[Key]) & { readonly KEY: Key };
};

export interface ComponentCreator {
  create(options: unknown): Component;
}

export interface ComponentFactoryOptions {
  classes?: ComponentClasses;
  /** By component key; a creator goes before the class of the same key. */
  creators?: Readonly<Record<string, ComponentCreator>>;
}

/** Builds components from what item types and saved boards say of them. */
export class ComponentFactory {
  readonly #classes: Readonly<Record<string, new (options: never) => Component>>;
  readonly #creators: Readonly<Record<string, ComponentCreator>>;

  constructor({ classes = {}, creators = {} }: ComponentFactoryOptions = {}) {
    this.#classes = classes;
    this.#creators = creators;
  }

  create(key: string, options: unknown = {}): Component {
    if (Object.hasOwn(this.#creators, key)) return this.#creators[key]!.create(options);
    if (Object.hasOwn(this.#classes, key)) return new this.#classes[key]!(options as never);
    throw new Error(`Not found component by type '${key}'`);
  }
}
