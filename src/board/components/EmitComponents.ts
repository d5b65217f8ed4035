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
  /** Names the `EmitStrategy` that creates the new entity. */
  type?: string;
  /** Names the `EmitTargetStrategy` that chooses its cell. */
  target?: string;
  entities?: ProbabilityTable;
  emitCount?: number;
  /** When true, the candidates are those of `state`, and `entities` is not read. */
  persistentState?: boolean;
  state?: ProbabilityTable;
}

/** Lets its entity emit new ones. The key of the subclass names what triggers it. */
export abstract class EmitComponent extends Component {
  static readonly TYPE_RANDOM = 'random';

  type: string | undefined;
  target: string | undefined;
  emitCount: number;
  #persistentState: boolean;
  #candidates: Record<string, EntityProbability> = {};
  /** Whether any candidate has a limited amount. Most components have none, and need not be saved. */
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

  /** Replaces the candidates. A persistent component ignores them: switch `setPersistentState` off first. */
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
    // A saved amount can only lower that of the item type. It neither raises one nor limits an endless one.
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
