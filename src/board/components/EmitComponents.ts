import { Component } from '../entities/Component';
import { EntityProbability, type ProbabilityTable } from '../entities/EntityProbability';

export interface EmitOptions {
  /** The strategy that makes the new entity. */
  type?: string;
  /** The strategy that picks its cell. */
  target?: string;
  entities?: ProbabilityTable;
  emitCount?: number;
  /** On: `state` is the whole list of candidates, and `entities` does not count. */
  persistentState?: boolean;
  state?: ProbabilityTable;
}

/** Makes new entities. The key of the subclass says what triggers it. */
export abstract class EmitComponent extends Component {
  static readonly TYPE_RANDOM = 'random';

  type: string | undefined;
  target: string | undefined;
  emitCount: number;
  #persistentState: boolean;
  #candidates: Record<string, EntityProbability>;

  constructor({
    type,
    target,
    entities = {},
    emitCount = 1,
    persistentState = false,
    state = {},
  }: EmitOptions = {}) {
    super();
    this.type = type;
    this.target = target;
    this.emitCount = emitCount;
    this.#persistentState = persistentState;
    this.#candidates = this.#prepare(entities, state);
  }

  get entities(): Readonly<Record<string, EntityProbability>> {
    return this.#candidates;
  }

  get hasEntities(): boolean {
    return Object.values(this.#candidates).some(({ amount }) => amount > 0);
  }

  /** A persistent component takes no list but its saved one: switch that off first. */
  setEntityProbabilities(entities: ProbabilityTable): void {
    this.#candidates = this.#prepare(entities, {});
  }

  setPersistentState(persistent: boolean): void {
    this.#persistentState = persistent;
  }

  override serialize(): EmitOptions | null {
    const saved = Object.entries(this.#candidates).filter(
      ([, candidate]) => this.#persistentState || candidate.isLimited,
    );
    const state = Object.fromEntries(saved.map(([type, candidate]) => [type, candidate.toJSON()]));
    const payload: EmitOptions = {
      ...(saved.length > 0 && { state }),
      ...(this.#persistentState && { type: this.type, target: this.target, persistentState: true }),
    };
    return Object.keys(payload).length > 0 ? payload : null;
  }

  #prepare(entities: ProbabilityTable, state: ProbabilityTable): Record<string, EntityProbability> {
    const candidates: Record<string, EntityProbability> = {};
    if (this.#persistentState) {
      for (const [type, record] of Object.entries(state)) candidates[type] = new EntityProbability(record);
      return candidates;
    }
    for (const [type, record] of Object.entries(entities)) {
      const candidate = (candidates[type] = new EntityProbability(record));
      const left = new EntityProbability(state[type]);
      // A save can use an amount up, never raise it or end what has no end.
      if (candidate.isLimited && left.isLimited) candidate.amount = Math.min(candidate.amount, left.amount);
    }
    return candidates;
  }
}

export class EmitOnTapComponent extends EmitComponent {
  static readonly KEY = 'emitOnTap';
}

export class EmitAutoComponent extends EmitComponent {
  static readonly KEY = 'emitAuto';
}

export class EmitOnMergeComponent extends EmitComponent {
  static readonly KEY = 'emitOnMerge';
}

export class EmitWithProbabilityOnMergeComponent extends EmitComponent {
  static readonly KEY = 'emitWithProbabilityOnMerge';
}

export class EmitOnRemoveComponent extends EmitComponent {
  static readonly KEY = 'emitOnRemove';
}
