import type { TileLayer } from '#engine/drawing/TileLayer';
import type { Node } from '#engine/nodes/Node';
import { component, EcsComponent } from './ecs/EcsComponent';

/** @waiting for a scene for the adventure world, a second map that runs by itself */
export class IdComponent extends EcsComponent {
  static {
    component(this);
  }

  id = '';

  override init(id: string): void {
    this.id = id;
  }
}

/** @waiting for a scene for the adventure world, a second map that runs by itself */
export class NodeComponent extends EcsComponent {
  static {
    component(this);
  }

  node: Node | null = null;

  override init(node: Node): void {
    this.node = node;
  }
}

/** @waiting for a scene for the adventure world, a second map that runs by itself */
export class TiledMapComponent extends EcsComponent {
  static {
    component(this);
  }

  tiledMap: TileLayer | null = null;

  override init(tiledMap: TileLayer): void {
    this.tiledMap = tiledMap;
  }
}

/** @waiting for a scene for the adventure world, a second map that runs by itself */
export class MapBlockStorageComponent extends EcsComponent {
  static {
    component(this);
  }

  storage: object | null = null;

  override init(storage: object): void {
    this.storage = storage;
  }
}
