import { boardChanges } from './changes';
import { Entity, LAYER_DEFAULT } from './Entity';

export interface CellOptions {
  state?: number;
  row?: number;
  col?: number;
}

/** A place of the grid that holds at most one entity per layer. */
export class Cell extends Entity {
  static readonly STATE_DISABLED = 0;
  static readonly STATE_ENABLED = 1;

  readonly row: number;
  readonly col: number;
  state: number;
  /** By layer; a missing slot is an empty one. */
  readonly #slots: (Entity | null)[] = [];

  constructor(type = 'cell', { state = Cell.STATE_ENABLED, row = 0, col = 0 }: CellOptions = {}) {
    super(type, `${row}:${col}`);
    this.row = row;
    this.col = col;
    this.state = state;
  }

  getEntity(layer = LAYER_DEFAULT): Entity | null {
    return this.#slots[layer] ?? null;
  }

  /** An entity takes the slot of its own layer; `layer` says which slot to empty when there is none. */
  setEntity(entity: Entity | null, layer = LAYER_DEFAULT): void {
    this.#slots[entity ? entity.layer : layer] = entity;
    boardChanges.count++;
  }

  clean(): Entity[] {
    const removed = this.entities;
    this.#slots.length = 0;
    boardChanges.count++;
    return removed;
  }

  /** From the lowest layer to the highest. */
  get entities(): Entity[] {
    const entities: Entity[] = [];
    for (const entity of this.#slots) if (entity) entities.push(entity);
    return entities;
  }

  get invertedEntities(): Entity[] {
    return this.entities.reverse();
  }

  getEntitiesByComponentName(key: string): Entity[] {
    return this.entities.filter((entity) => entity.hasEnabledComponent(key));
  }

  get isEnabled(): boolean {
    return this.state === Cell.STATE_ENABLED;
  }

  get isFill(): boolean {
    return this.getEntity() !== null;
  }

  get isEmpty(): boolean {
    return !this.isFill;
  }

  get isAvailableForSetEntity(): boolean {
    return this.isEnabled && this.isEmpty;
  }
}
