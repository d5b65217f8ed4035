import { EventObject } from '#core/events/EventObject';
import { noteChange } from './changes';
import { Component } from './Component';
import type { ComponentKey, ComponentTypes } from './ComponentTypes';

/** @waiting for things that lie under or over an item in its cell */
export const LAYER_FLOOR = 3;
/** @waiting for things that lie under or over an item in its cell */
export const LAYER_LOWER = 4;
export const LAYER_DEFAULT = 5;
/** @waiting for things that lie under or over an item in its cell */
export const LAYER_UPPER = 6;

export type ComponentClass<T extends Component> = abstract new (...args: never[]) => T;

/** The saved form of an entity, from which `EntityFactory` can create it again. */
export type EntityRecord = {
  id: string;
  type: string;
  components: Record<string, unknown>;
};

/** Anything on the board. What it is and does follows from its components. */
export class Entity extends EventObject {
  readonly type: string;
  readonly id: string;
  readonly layer: number;
  readonly #components = new Map<string, Component>();
  /**
   * The components that are saved. Most are not, and listing the others here makes saving fast, which happens after
   * every move. `null` marks a removed component that the entity would otherwise get from its type again.
   */
  readonly #saved = new Map<string, Component | null>();
  readonly #ofType: object;

  /** `ofType` has a field for each component that every new entity of the type gets. */
  constructor(type: string, id = '', layer = LAYER_DEFAULT, ofType: object = {}) {
    super();
    this.type = type;
    this.id = id;
    this.layer = layer;
    this.#ofType = ofType;
  }

  get components(): ReadonlyMap<string, Component> {
    return this.#components;
  }

  getComponent<K extends ComponentKey>(key: K): ComponentTypes[K] | null;
  getComponent(key: string): Component | null;
  getComponent(key: string): Component | null {
    return this.#components.get(key) ?? null;
  }

  getEnabledComponent<K extends ComponentKey>(key: K): ComponentTypes[K] | null;
  getEnabledComponent(key: string): Component | null;
  getEnabledComponent(key: string): Component | null {
    const component = this.#components.get(key);
    return component?.enable ? component : null;
  }

  hasEnabledComponent(key: string): boolean {
    return this.#components.get(key)?.enable === true;
  }

  getComponentByClass<T extends Component>(type: ComponentClass<T>): T | null {
    for (const component of this.#components.values()) if (component instanceof type) return component;
    return null;
  }

  /** Returns the first component of the class if it is enabled. Later ones are not considered. */
  getEnabledComponentByClass<T extends Component>(type: ComponentClass<T>): T | null {
    const component = this.getComponentByClass(type);
    return component?.enable ? component : null;
  }

  getComponentsByClass<T extends Component>(type: ComponentClass<T>): T[] {
    return [...this.#components.values()].filter((component): component is T => component instanceof type);
  }

  getEnabledComponentsByClass<T extends Component>(type: ComponentClass<T>): T[] {
    return this.getComponentsByClass(type).filter((component) => component.enable);
  }

  addComponent(key: string, component: Component): void {
    this.#components.set(key, component);
    if (component.serialize === Component.prototype.serialize) this.#saved.delete(key);
    else this.#saved.set(key, component);
    noteChange([key]);
    component.initialize(this);
  }

  /** With `isForNow`, the removal is not saved: the next time the entity is loaded, it has the component again. */
  removeComponent(key: string, isForNow = false): void {
    const component = this.#components.get(key);
    if (!component) return;
    this.#components.delete(key);
    if (this.#saved.delete(key) && !isForNow && Object.hasOwn(this.#ofType, key)) this.leaveOut(key);
    noteChange([key]);
    component.release();
  }

  removeComponentByClass(type: ComponentClass<Component>): void {
    for (const [key, component] of this.#components) if (component instanceof type) this.removeComponent(key);
  }

  /** Notes for saving that the entity no longer has this component, although its type has it. */
  leaveOut(key: string): void {
    this.#saved.set(key, null);
  }

  /** To be called by a cell when the entity is put into it or taken out. */
  noteMove(): void {
    noteChange(this.#components.keys());
  }

  serialize(): EntityRecord {
    const components: Record<string, unknown> = {};
    for (const [key, component] of this.#saved) {
      const payload = component?.serialize();
      if (payload) components[key] = payload;
      else if (!component) components[key] = null;
    }
    return { id: this.id, type: this.type, components };
  }
}
