import type { Presenter } from '#framework/presenters/Presenter';
import type { MapState } from '../modules/MapMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Map: MapPresenter;
  }
}

export interface MapPresenterOptions {
  readonly mapManager: TiledMapManager;
  readonly getMapState: () => MapState;
}

/** Shows the map in the state that the player has reached. */
export class MapPresenter implements Presenter {
  constructor(private readonly options: MapPresenterOptions) {}

  async init(): Promise<void> {
    const { mapManager, getMapState } = this.options;
    mapManager.load(getMapState());
  }

  release(): void {
    this.options.mapManager.release();
  }
}
