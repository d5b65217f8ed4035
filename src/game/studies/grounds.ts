import { asset } from '#engine/assets/bundles';
import { Camera } from '#engine/drawing/Camera';
import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import type { MapState } from '#game/house/modules/MapMetaModule';
import { stateBuilders } from '#game/house/states/stateBuilders';
import { TiledMapManager } from '#game/house/states/TiledMapManager';
import { BundleResourceLoader } from '#game/house/world/BundleResourceLoader';
import { StateEntityResolver } from '#game/house/world/StateEntityResolver';
import { TiledWorld } from '#game/house/world/TiledWorld';
import { WorldNodes } from '#game/house/world/WorldNodes';

/** The whole map at the beginning of a day, with all earlier tasks done. */
export class Grounds {
  readonly node: Node = tree('tiledmap', { anchorX: 0, anchorY: 1 });
  readonly manager = new TiledMapManager(
    stateBuilders(() => ({
      offset: { x: 0, y: 0 },
      scale: this.node.parent?.findComponent(Camera)?.zoomRatio ?? 1,
    })),
  );
  readonly #world = new TiledWorld({
    loader: new BundleResourceLoader('maps'),
    resolver: new StateEntityResolver([{ get: () => this.states }, { get: () => this.#nextStates() }]),
    nodes: new WorldNodes(this.node, this.manager),
  });
  states: Record<string, number> = {};
  /** The ids of the objects that change on this day. */
  today: string[] = [];

  constructor(readonly day: number) {}

  async open(): Promise<void> {
    const days = asset('maps/days', 'json').json as Record<string, readonly number[]>;
    for (let day = 1; day <= this.day; day++) this.states[`day_${day}`] = 2;
    for (const [id, of] of Object.entries(days)) {
      const done = of.filter((day) => day < this.day).length;
      if (done > 0) this.states[id] = 1 + done;
      if (of.includes(this.day)) this.today.push(id);
    }
    await this.#world.load();
    this.manager.load(this.states);
  }

  /** Completes the next task for an object. */
  async restore(id: string): Promise<void> {
    this.states[id] = (this.states[id] ?? 1) + 1;
    await this.#world.update();
    await this.manager.change({ [id]: this.states[id] });
  }

  #nextStates(): MapState {
    return {
      ...this.states,
      ...Object.fromEntries(this.today.map((id) => [id, (this.states[id] ?? 1) + 1])),
    };
  }
}
