import { EntityProbabilityPresetComponent } from '../../components/EntityProbabilityPresetComponent';
import type { ProbabilityTable } from '../../entities/EntityProbability';
import type { World } from '../../entities/World';
import type { DataLoader } from '../load/LoadSystem';

export interface EntityProbabilityPresetDataLoaderOptions {
  world: World;
  /** For each entity type, the contents of the first entity, the second and so on. */
  preset?: Readonly<Record<string, readonly ProbabilityTable[]>>;
}

export class EntityProbabilityPresetDataLoader implements DataLoader {
  readonly #world: World;
  readonly #preset: EntityProbabilityPresetDataLoaderOptions['preset'];

  constructor({ world, preset }: EntityProbabilityPresetDataLoaderOptions) {
    this.#world = world;
    this.#preset = preset;
  }

  load(key: string, data?: { entityPreset?: Record<string, number> }): void {
    const component = this.#world.getEnabledComponent(key);
    if (!(component instanceof EntityProbabilityPresetComponent)) return;
    if (data) component.setEntityPreset(data.entityPreset);
    if (this.#preset) component.setPreset(this.#preset);
  }
}
