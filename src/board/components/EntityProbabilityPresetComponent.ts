import { Component } from '../entities/Component';
import type { ProbabilityTable } from '../entities/EntityProbability';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    entityProbabilityPreset: EntityProbabilityPresetComponent;
  }
}

/** Prepared lists of candidates by entity type. Each new entity of the type takes the next list. */
export class EntityProbabilityPresetComponent extends Component {
  static readonly KEY = 'entityProbabilityPreset';

  /** By entity type, the index of the next list. */
  #next: Record<string, number>;
  #presets: Record<string, readonly ProbabilityTable[]>;

  constructor({
    entityPreset = {},
    preset = {},
  }: {
    entityPreset?: Record<string, number>;
    preset?: Record<string, readonly ProbabilityTable[]>;
  } = {}) {
    super();
    this.#next = entityPreset;
    this.#presets = preset;
  }

  setEntityPreset(entityPreset: Record<string, number> = {}): void {
    this.#next = entityPreset;
  }

  setPreset(preset: Record<string, readonly ProbabilityTable[]>): void {
    this.#presets = preset;
  }

  getPresetProbabilities(type: string): ProbabilityTable | null {
    return this.#presets[type]?.[this.#next[type] ?? 0] ?? null;
  }

  increasePreset(type: string): void {
    if (this.#presets[type]) this.#next[type] = (this.#next[type] ?? 0) + 1;
  }

  override serialize() {
    return { entityPreset: this.#next };
  }
}
