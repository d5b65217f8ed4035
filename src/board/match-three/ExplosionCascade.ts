import type { Cell } from '../entities/Cell';
import { type Entity, LAYER_DEFAULT } from '../entities/Entity';
import type { Grid } from '../entities/Grid';
import { NeighborRetriever } from '../retrievers/NeighborRetriever';
import type { NeighborKey } from './AffectNeighborStrategy';
import { type BlastArea, ExplodeOneCellComponent } from './ExplodeComponents';
import type { ExplodeCause, ExplodeStateModel, NeighborEffects } from './ExplodeStateModel';
import type { ExplodeRules } from './ExplodeSystem';

/** A cell in which a cascade begins. */
export interface ExplosionSeed {
  readonly cell: Cell;
  readonly cause: ExplodeCause;
}

export interface ExplosionCascadeOptions extends Required<ExplodeRules> {
  grid: Grid;
  loopIndex: number;
  seeds: readonly ExplosionSeed[];
}

const NO_EFFECTS: NeighborEffects = { affected: [], combinationNeighbors: [], blastNeighbors: [] };

/**
 * Explosions that cause further ones until there are no more. It always ends, because an entity explodes at most
 * once in each cell.
 */
export class ExplosionCascade {
  readonly #options: ExplosionCascadeOptions;
  /** Cells whose explosion was requested. Blasts do not affect them. */
  readonly #sheltered: ReadonlySet<Cell>;
  readonly #exploded = new Map<Entity, Set<Cell>>();
  /** For each entity that was blasted, the first one whose blast reached it. */
  readonly #blasters = new Map<Entity, Entity>();
  /** For each entity that has blasted others, the explosions that followed. */
  readonly #blasted = new Map<Entity, ExplodeStateModel[]>();
  /** The explosions, each after those that it caused. */
  readonly #records: ExplodeStateModel[] = [];

  constructor(options: ExplosionCascadeOptions) {
    this.#options = options;
    const sheltered = new Set(options.seeds.map(({ cell }) => cell));
    for (const { cell, cause } of options.seeds) if (cause.isCombination) sheltered.delete(cell);
    this.#sheltered = sheltered;
  }

  run(): readonly ExplodeStateModel[] {
    for (const { cell, cause } of this.#options.seeds)
      for (const entity of cell.invertedEntities)
        if (this.#hasExploded(entity, cell) || this.#explode(entity, cell, cause)) break;
    return this.#records;
  }

  /** Returns null when no handler counts the explosion. */
  #explode(entity: Entity, cell: Cell, cause: ExplodeCause): ExplodeStateModel | null {
    this.#exploded.set(entity, (this.#exploded.get(entity) ?? new Set()).add(cell));

    const { handlers, testers, grid, loopIndex } = this.#options;
    const { isBlast = false, isCombination: _, ...origin } = cause;
    const kind = isBlast ? 'blast' : 'explode';
    const isHandled = handlers.map((handler) => handler.process(cell, entity, kind)).includes(true);
    const remove = testers.some((tester) => tester.process(cell, entity, kind));

    let effects = NO_EFFECTS;
    if (remove && entity.hasEnabledComponent('explode')) {
      this.#blast(entity, cell, cause);
      if (entity.hasEnabledComponent('explodeAffectNeighbors'))
        effects = this.#affectNeighbors(entity, cell, cause);
      this.#explodeLayers('explodeLayerOnRemove', entity, cell, cause);
    }
    this.#explodeLayers('explodeLayerOnExplode', entity, cell, cause);
    if (!remove && !isHandled) return null;

    const record = {
      ...origin,
      ...effects,
      entity,
      cell,
      grid,
      loopIndex,
      remove,
      isBlast,
      blasted: this.#blastedBy(entity),
      blastedBy: this.#blasters.get(entity) ?? cause.blastedBy,
      entities: cell.entities,
      isGoalTarget: !entity.getEnabledComponent('goal')?.goal?.isCompleted,
    };
    this.#records.push(record);
    return record;
  }

  #blast(blaster: Entity, center: Cell, cause: ExplodeCause): void {
    const area = blaster.getEnabledComponent('explode')?.retriever;
    if (!area) return;
    const { retrieverFactory, grid } = this.#options;
    const groups = retrieverFactory
      .createRetriever(area.type, { cell: center, chunk: [center], ...area })
      .retrieve(grid);
    const isReached = (entity: Entity, cell: Cell) =>
      entity !== blaster && !isSpared(entity, area) && !this.#hasExploded(entity, cell);

    const isCombination = blaster.hasEnabledComponent('explodeBlastAsCombination');
    for (const group of groups) {
      const cells = group.filter((cell) => cell !== center && !this.#sheltered.has(cell));
      // Mark the whole group before any of it explodes, because these explosions blast the same cells.
      for (const cell of cells)
        for (const entity of cell.entities)
          if (isReached(entity, cell) && entity !== cause.blastedBy && !this.#blasters.has(entity))
            this.#blasters.set(entity, blaster);

      for (const cell of cells)
        for (const entity of cell.invertedEntities) {
          if (!isReached(entity, cell) || !entity.hasEnabledComponent('explodeOnBlast')) continue;
          const record = this.#explode(entity, cell, {
            isBlast: !isCombination,
            isCombination,
            blastedBy: blaster,
          });
          if (!record) continue;
          this.#blastedBy(this.#blasters.get(entity) ?? blaster).push(record);
          break;
        }
    }
  }

  #affectNeighbors(entity: Entity, center: Cell, cause: ExplodeCause): NeighborEffects {
    const { isBlast, isCombination, combinationType } = cause;
    const keys: NeighborKey[] = [];
    if (isBlast) keys.push('explodeOnBlastNeighbor');
    if (isCombination) keys.push('explodeOnCombinationNeighbor');
    if (!isBlast) keys.push('explodeOnExplodeNeighbor');

    const affected: ExplodeStateModel[] = [];
    const untouched: Cell[] = [];
    for (const cell of new NeighborRetriever({ chunk: [center] }).retrieve(this.#options.grid).flat())
      for (const neighbor of cell.invertedEntities) {
        const records = this.#affect(neighbor, cell, entity, keys);
        affected.push(...records);
        if (records.length > 0) break;
        untouched.push(cell);
      }
    return {
      affected,
      combinationNeighbors: isCombination ? untouched.map((cell) => ({ cell, combinationType })) : [],
      blastNeighbors: isBlast ? untouched.map((cell) => ({ cell })) : [],
    };
  }

  #affect(neighbor: Entity, cell: Cell, entity: Entity, keys: readonly NeighborKey[]): ExplodeStateModel[] {
    if (!neighbor.hasEnabledComponent('explode')) return [];
    const records: ExplodeStateModel[] = [];
    for (const key of keys)
      for (const name of Object.keys(neighbor.getComponent(key)?.strategies ?? {})) {
        const strategy = this.#options.affectNeighborStrategies[name];
        if (!strategy?.compare(key, entity, neighbor) || this.#hasExploded(neighbor, cell)) continue;
        const record = this.#explode(neighbor, cell, { affectedBy: entity });
        if (record) records.push(record);
      }
    return records;
  }

  #explodeLayers(
    key: 'explodeLayerOnRemove' | 'explodeLayerOnExplode',
    entity: Entity,
    cell: Cell,
    { input, affectedBy, blastedBy }: ExplodeCause,
  ): void {
    for (const layer of entity.getEnabledComponent(key)?.layers ?? []) {
      const other = cell.getEntity(layer);
      if (other && !this.#hasExploded(other, cell))
        this.#explode(other, cell, { input, affectedBy, blastedBy });
    }
  }

  #hasExploded(entity: Entity, cell: Cell): boolean {
    const cells = this.#exploded.get(entity);
    return (
      cells !== undefined && (cells.has(cell) || entity.getComponentByClass(ExplodeOneCellComponent) !== null)
    );
  }

  /** Returns the list that the record of the explosion holds. Later explosions are added to the same list. */
  #blastedBy(blaster: Entity): ExplodeStateModel[] {
    let records = this.#blasted.get(blaster);
    if (!records) this.#blasted.set(blaster, (records = []));
    return records;
  }
}

/** The component filters of an area apply only to items, not to entities in the layers below and above them. */
function isSpared(entity: Entity, { allowComponents, disallowComponents }: BlastArea): boolean {
  if (entity.layer !== LAYER_DEFAULT) return false;
  const hasComponent = (key: string) => entity.hasEnabledComponent(key);
  return (
    disallowComponents.some(hasComponent) ||
    (allowComponents.length > 0 && !allowComponents.some(hasComponent))
  );
}
