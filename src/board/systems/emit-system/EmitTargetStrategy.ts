import type { Cell } from '../../entities/Cell';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Entity } from '../../entities/Entity';
import { EmptyCellRetriever } from '../../retrievers/EmptyCellRetriever';
import { NeighborRetriever } from '../../retrievers/NeighborRetriever';
import type { Direction } from '../../retrievers/Retriever';
import type { EmitData } from './EmitData';

/** Finds the cell for an emitted entity. */
export interface EmitTargetStrategy {
  getEmitTarget(data: EmitData): Cell | null;
}

export interface ComponentEmitTargetOptions {
  /** The entity must have all of these, enabled. */
  exceptedEntityComponents?: readonly ComponentKey[];
  excludedEntityTypes?: readonly string[];
  /** The entity must have none of these enabled. */
  excludedEntityComponents?: readonly ComponentKey[];
}

/**
 * The base of strategies that choose a cell by the entity in it.
 *
 * @waiting for a generator that throws its items onto others
 */
export abstract class ComponentEmitTargetStrategy implements EmitTargetStrategy {
  readonly #options: ComponentEmitTargetOptions;

  constructor(options: ComponentEmitTargetOptions = {}) {
    this.#options = options;
  }

  abstract getEmitTarget(data: EmitData): Cell | null;

  protected isCorrectEntity(
    entity: Entity,
    excludedTypes: readonly string[] = this.#options.excludedEntityTypes ?? [],
  ): boolean {
    const { exceptedEntityComponents = [], excludedEntityComponents = [] } = this.#options;
    const isEnabled = (key: string) => entity.hasEnabledComponent(key);
    return (
      !excludedTypes.includes(entity.type) &&
      exceptedEntityComponents.every(isEnabled) &&
      !excludedEntityComponents.some(isEnabled)
    );
  }
}

/** Chooses the nearest empty cell. If the emitter has been removed, that is its own cell. */
export class EmptyCellEmitTargetStrategy implements EmitTargetStrategy {
  getEmitTarget({ grid, cell }: EmitData): Cell | null {
    const [[nearest] = []] = new EmptyCellRetriever({ cell, limit: 1 }).retrieve(grid);
    return nearest ?? null;
  }
}

/** Chooses an empty cell next to the emitter. */
export class NeighborEmptyCellEmitTargetStrategy implements EmitTargetStrategy {
  readonly #dirs: readonly Direction[];

  constructor({ dirs = NeighborRetriever.DIRECTION_4 }: { dirs?: readonly Direction[] } = {}) {
    this.#dirs = dirs;
  }

  getEmitTarget({ grid, cell }: EmitData): Cell | null {
    const [neighbors = []] = new NeighborRetriever({ chunk: [cell], dirs: this.#dirs }).retrieve(grid);
    return neighbors.find((neighbor) => neighbor.isEmpty) ?? null;
  }
}
