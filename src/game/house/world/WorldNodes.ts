import type { Node } from '#engine/nodes/Node';
import type { TiledMapManager } from '../states/TiledMapManager';
import { createNode } from './createNode';
import type { Entity, EntityRecord } from './entities';
import type { TiledMap } from './TiledMap';

/** The nodes of the map, one for each part that has been built. */
export class WorldNodes {
  readonly #nodes = new Map<Entity, Node>();

  constructor(
    private readonly root: Node,
    private readonly mapManager: Pick<TiledMapManager, 'addEntity'>,
  ) {}

  /** Builds a part unless it is there already. Its parent has been built before. */
  build(record: EntityRecord, map: TiledMap): void {
    const { entity, parent } = record;
    if (this.#nodes.has(entity)) return;
    const node = createNode(record, map);
    this.#nodes.set(entity, node);
    const above = parent && this.#nodes.get(parent);
    (above ?? this.root).addChild(node);
    if (!above) this.#makeRoom(node);
    if (entity.class) this.mapManager.addEntity(node, entity);
  }

  /** The world begins at the root's upper left corner; cameras stay within its size. */
  #makeRoom(zone: Node): void {
    const { x, y, width } = zone.box();
    this.root.setSize(Math.max(this.root.width, x + width), Math.max(this.root.height, -y));
  }
}
