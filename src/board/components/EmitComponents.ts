import { Component } from '../entities/Component';
import { EntityProbability, type ProbabilityTable } from '../entities/EntityProbability';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    emitOnTap: EmitOnTapComponent;
    emitAuto: EmitAutoComponent;
    emitOnMerge: EmitOnMergeComponent;
    emitWithProbabilityOnMerge: EmitWithProbabilityOnMergeComponent;
    emitOnRemove: EmitOnRemoveComponent;
  }
}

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
  #candidates: Record<string, EntityProbability> = {};
  /** Without an end there is nothing to save, and most emitters have none. */
  #canRunOut = false;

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
    this.#prepare(entities, state);
  }

  get entities(): Readonly<Record<string, EntityProbability>> {
    return this.#candidates;
  }

  get hasEntities(): boolean {
    return Object.values(this.#candidates).some(({ amount }) => amount > 0);
  }

  /** A persistent component takes no list but its saved one: switch that off first. */
  setEntityProbabilities(entities: ProbabilityTable): void {
    this.#prepare(entities, {});
  }

  setPersistentState(persistent: boolean): void {
    this.#persistentState = persistent;
  }

  override serialize(): EmitOptions | null {
    if (!this.#persistentState && !this.#canRunOut) return null;
    let state: ProbabilityTable | undefined;
    for (const [type, candidate] of Object.entries(this.#candidates))
      if (this.#persistentState || candidate.isLimited) (state ??= {})[type] = candidate.toJSON();
    if (this.#persistentState)
      return { ...(state && { state }), type: this.type, target: this.target, persistentState: true };
    return state ? { state } : null;
  }

  #prepare(entities: ProbabilityTable, state: ProbabilityTable): void {
    const candidates: Record<string, EntityProbability> = {};
    for (const [type, record] of Object.entries(this.#persistentState ? state : entities))
      candidates[type] = new EntityProbability(record);
    this.#candidates = candidates;
    this.#canRunOut = Object.values(candidates).some(({ isLimited }) => isLimited);
    if (this.#persistentState || !this.#canRunOut) return;
    // A save can use an amount up, never raise it or end what has no end.
    for (const [type, candidate] of Object.entries(candidates)) {
      const left = new EntityProbability(state[type]);
      if (candidate.isLimited && left.isLimited) candidate.amount = Math.min(candidate.amount, left.amount);
    }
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
