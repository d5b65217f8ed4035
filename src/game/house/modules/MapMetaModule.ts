import { isRecord } from '#core/data/records';
import { MetaModule } from '#framework/meta-game/MetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    map: MapMetaModule;
  }
}

/** States of objects on the map, by object id. */
export type MapState = Readonly<Record<string, number>>;

/** Keeps the states of the objects on the map. */
export class MapMetaModule extends MetaModule {
  #state: MapState = {};

  override async init(saved?: unknown): Promise<void> {
    if (isRecord(saved)) this.#state = saved as MapState;
  }

  override serialize(): MapState {
    return this.#state;
  }

  getState(): MapState {
    return this.#state;
  }

  addState(states: MapState): void {
    this.#state = { ...this.#state, ...states };
    this.emitChange();
  }

  override async reset(): Promise<void> {
    this.#state = {};
    this.emitChange();
    await super.reset();
  }
}
