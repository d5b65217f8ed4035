import { GridComponent } from '#board/components/GridComponent';
import type { Component } from '#board/entities/Component';
import type { ComponentFactory } from '#board/entities/ComponentFactory';
import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { EntityQuery } from '#board/finders/EntityQuery';

type ComponentOptions = Readonly<Record<string, unknown>>;

export interface EntityChange {
  /** The key of the world's component that holds the grid. */
  readonly grid?: string;
  /** Whether to change the world itself, not an item. */
  readonly world?: boolean;
  readonly cell?: { readonly row: number; readonly col: number; readonly layer?: number };
  /** Changes the first item that matches. `restore` ignores items that were not changed. */
  readonly entity?: EntityQuery;
  /** Changes all items that match. */
  readonly entities?: EntityQuery;
  readonly addComponents?: ComponentOptions;
  /** Replaces components that the item has; the others are ignored. */
  readonly updateComponents?: ComponentOptions;
  readonly removeComponents?: ComponentOptions;
}

export interface EntityChangesOptions {
  world: World;
  componentFactory: ComponentFactory;
  entityFinder: ByConfigEntityFinder;
}

/** Changes components of items while a tutorial runs. */
export class EntityChanges {
  readonly #options: EntityChangesOptions;
  /** The original components of the changed items. */
  readonly #originals = new WeakMap<Entity, Map<string, Component>>();
  readonly #added = new WeakSet<Component>();

  constructor(options: EntityChangesOptions) {
    this.#options = options;
  }

  /** Changes the given items or, without a list, those that match now. */
  update(change: EntityChange, entities: readonly Entity[] | null = null): void {
    const { addComponents = {}, updateComponents = {}, removeComponents = {} } = change;
    for (const entity of entities ?? this.find(change)) {
      for (const [key, options] of Object.entries(addComponents))
        if (!entity.getComponent(key)) this.#put(entity, key, options);
      for (const [key, options] of Object.entries(updateComponents)) {
        if (!entity.getComponent(key)) continue;
        this.#remember(entity, key);
        this.#put(entity, key, options);
      }
      for (const key of Object.keys(removeComponents)) {
        this.#remember(entity, key);
        entity.removeComponent(key, true);
      }
    }
  }

  /** Puts back the components that were replaced or removed. */
  restore(change: EntityChange): void {
    for (const entity of this.find(change, (candidate) => this.#originals.has(candidate))) {
      this.#originals.get(entity)?.forEach((component, key) => entity.addComponent(key, component));
      this.#originals.delete(entity);
    }
  }

  find(
    { grid = '', world: isWorld, cell, entity, entities }: EntityChange,
    isMeant = (_: Entity) => true,
  ): readonly Entity[] {
    const { world, entityFinder } = this.#options;
    if (isWorld) return [world].filter(isMeant);
    const component = world.getEnabledComponent(grid);
    if (!(component instanceof GridComponent)) return [];
    const place = cell && component.grid.getCell(cell.row, cell.col);
    if (place) return [place.getEntity(cell.layer)].filter((found) => found !== null).filter(isMeant);
    const query = entity ?? entities;
    if (!query) return [];
    const found = entityFinder.filter(component.grid.filterEntities(isMeant), query);
    return entity ? found.slice(0, 1) : found;
  }

  #put(entity: Entity, key: string, options: unknown): void {
    const component = this.#options.componentFactory.create(key, options);
    this.#added.add(component);
    entity.addComponent(key, component);
  }

  #remember(entity: Entity, key: string): void {
    const component = entity.getComponent(key);
    if (!component || this.#added.has(component)) return;
    const originals = this.#originals.get(entity) ?? new Map<string, Component>();
    this.#originals.set(entity, originals.set(key, component));
  }
}
