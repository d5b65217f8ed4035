import { Inject } from '#core/di/Inject';
import type { TileLayer } from '#engine/drawing/TileLayer';
import { Component } from '#engine/nodes/Component';
import { inBackground } from '#framework/inBackground';
import type { MetaWorld } from './MetaWorld';

/**
 * Keeps an adventure world for as long as its scene exists.
 * @waiting for a scene for the adventure world, a second map that runs by itself
 */
export class AdventureSceneComponent extends Component {
  world!: MetaWorld;
  tiledMap: TileLayer | null = null;

  override onLoad(): void {
    // Developers can reach the world from the browser's console.
    Object.assign(globalThis, { world: this.world.world });
    inBackground(this.world.init());
  }

  override update(dt: number): void {
    this.world.update(dt);
  }

  override onDestroy(): void {
    this.world.destroy();
  }

  loadMerge(): void {
    inBackground(Inject(this, 'ActionManager').run('LoadMergeScene'));
  }
}
