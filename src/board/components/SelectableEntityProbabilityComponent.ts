/*
 * Draws distinct entity types by weight on construction, unless a list is passed in. The saved
 * list has the name of the `entityList` option, so passing it back keeps the same offer. The
 * probability records are built from `entities` each time and cover types that were not drawn as
 * well.
 */
import { Random } from '#core/random/Random';
import type { ProbabilityRecord, ProbabilityTable } from '../entities/EntityProbability';
import { UpdateEntityProbabilityComponent } from './UpdateEntityProbabilityComponents';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    selectableEntityProbability: SelectableEntityProbabilityComponent;
  }
}

export interface SelectableEntityProbabilityOptions {
  emitComponent?: string;
  entities?: ProbabilityTable;
  selectableEntitiesCount?: number;
  entityList?: readonly string[];
}

/**
 * Offers the player a few entity types, which are drawn once. The chosen one becomes the only candidate of the emit
 * component.
 */
export class SelectableEntityProbabilityComponent extends UpdateEntityProbabilityComponent {
  static readonly KEY = 'selectableEntityProbability';

  /** The types on offer. */
  readonly entities: readonly string[];
  readonly entitiesProbabilities: Readonly<ProbabilityTable>;

  constructor({
    emitComponent,
    entities = {},
    selectableEntitiesCount = 0,
    entityList,
  }: SelectableEntityProbabilityOptions = {}) {
    super({ emitComponent });
    // Even an empty `entityList` prevents a new draw, since `??` only replaces null and undefined.
    this.entities = entityList ?? draw(entities, selectableEntitiesCount);
    // A missing amount becomes 1, while an explicit 0 is kept.
    this.entitiesProbabilities = Object.fromEntries(
      Object.entries(entities).map(([type, record]) => [type, { ...record, amount: record.amount ?? 1 }]),
    );
  }

  getEntityProbability(type: string): ProbabilityRecord | null {
    return this.entitiesProbabilities[type] ?? null;
  }

  override serialize() {
    // The probability table is not saved. Without `entities` on the next construction,
    // `getEntityProbability` returns null for the types on offer.
    return { entityList: this.entities, emitComponent: this.emitComponent };
  }
}

function draw(entities: ProbabilityTable, count: number): string[] {
  const random = new Random();
  const weights = Object.fromEntries(
    Object.entries(entities).map(([type, { probability = 1 }]) => [type, probability]),
  );
  const drawn: string[] = [];
  while (drawn.length < count) {
    const type = random.getProbability(weights);
    if (!type) break;
    drawn.push(type);
    // Keeps a type from being drawn twice: with weights a 1 and b 3, drawing b leaves only a.
    // `weights` is a copy, so the caller's table is unchanged.
    delete weights[type];
  }
  return drawn;
}
