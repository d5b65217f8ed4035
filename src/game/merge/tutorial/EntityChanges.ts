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
  /** Means the board itself. */
  readonly world?: boolean;
  readonly cell?: { readonly row: number; readonly col: number; readonly layer?: number };
  /** Means the first item that matches; `restore` means the first of them that was changed. */
  readonly entity?: EntityQuery;
  /** Means all items that match. */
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
  readonly #replaced = new WeakMap<Entity, Map<string, Component>>();

  constructor(options: EntityChangesOptions) {
    this.#options = options;
  }

  /** Without a list, the items are looked for now. */
  update(change: EntityChange, entities: readonly Entity[] | null = null): void {
    const { addComponents = {}, updateComponents = {}, removeComponents = {} } = change;
    for (const entity of entities ?? this.find(change)) {
      for (const [key, options] of Object.entries(addComponents))
        if (!entity.getComponent(key)) this.#put(entity, key, options);
      for (const [key, options] of Object.entries(updateComponents)) {
        const component = entity.getComponent(key);
        if (!component) continue;
        this.#remember(entity, key, component);
        this.#put(entity, key, options);
      }
      for (const key of Object.keys(removeComponents)) entity.removeComponent(key, true);
    }
  }

  /** Puts back what was replaced. */
  restore(change: EntityChange): void {
    for (const entity of this.find(change, (candidate) => this.#replaced.has(candidate))) {
      this.#replaced.get(entity)?.forEach((component, key) => entity.addComponent(key, component));
      this.#replaced.delete(entity);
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
    entity.addComponent(key, this.#options.componentFactory.create(key, options));
  }

  #remember(entity: Entity, key: string, component: Component): void {
    const replaced = this.#replaced.get(entity) ?? new Map<string, Component>();
    this.#replaced.set(entity, replaced.set(key, component));
  }
}
