import type { Component } from './Component';
import type { ComponentKey, ComponentTypes } from './ComponentTypes';

/**
 * Component classes by key. Many of them are of equal type for the compiler, which tells them apart by `KEY`. Each
 * takes its own options, as item types and saved boards hold them.
 */
export type ComponentClasses = {
  readonly [Key in ComponentKey]?: (new (options: never) => ComponentTypes[Key]) & { readonly KEY: Key };
};

export interface ComponentCreator {
  create(options: unknown): Component;
}

export interface ComponentFactoryOptions {
  classes?: ComponentClasses;
  /** By component key. A creator is used in place of the class with the same key. */
  creators?: Readonly<Record<string, ComponentCreator>>;
}

/** Creates components from the options in item types and saved boards. */
export class ComponentFactory {
  readonly #classes: Readonly<Record<string, new (options: never) => Component>>;
  readonly #creators: Readonly<Record<string, ComponentCreator>>;

  constructor({ classes = {}, creators = {} }: ComponentFactoryOptions = {}) {
    this.#classes = classes;
    this.#creators = creators;
  }

  has(key: string): boolean {
    return Object.hasOwn(this.#creators, key) || Object.hasOwn(this.#classes, key);
  }

  create(key: string, options: unknown = {}): Component {
    if (Object.hasOwn(this.#creators, key)) return this.#creators[key]!.create(options);
    if (Object.hasOwn(this.#classes, key)) return new this.#classes[key]!(options as never);
    throw new Error(`Not found component by type '${key}'`);
  }
}
