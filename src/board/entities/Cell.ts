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
  /** The entities by layer. */
  readonly #slots: (Entity | null)[] = [];
  #entities: readonly Entity[] = [];

  constructor(type = 'cell', { state = Cell.STATE_ENABLED, row = 0, col = 0 }: CellOptions = {}) {
    super(type, `${row}:${col}`);
    this.row = row;
    this.col = col;
    this.state = state;
  }

  getEntity(layer = LAYER_DEFAULT): Entity | null {
    return this.#slots[layer] ?? null;
  }

  /** Puts the entity into its own layer, in place of the one that is there. Null empties the given layer. */
  setEntity(entity: Entity | null, layer = LAYER_DEFAULT): void {
    const slot = entity ? entity.layer : layer;
    this.#slots[slot]?.noteMove();
    this.#slots[slot] = entity;
    entity?.noteMove();
    this.#entities = this.#slots.filter((occupant) => occupant != null);
  }

  clean(): readonly Entity[] {
    const removed = this.#entities;
    for (const entity of removed) entity.noteMove();
    this.#slots.length = 0;
    this.#entities = [];
    return removed;
  }

  /** From the lowest layer to the highest. */
  get entities(): readonly Entity[] {
    return this.#entities;
  }

  get invertedEntities(): Entity[] {
    return [...this.#entities].reverse();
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
