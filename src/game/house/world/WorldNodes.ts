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

  /** Builds a part if it does not exist yet. Its parent must have been built before. */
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

  /**
   * Enlarges the root to contain the zone, since cameras stay within the root. The world begins at its upper left
   * corner.
   */
  #makeRoom(zone: Node): void {
    const { x, y, width } = zone.box();
    this.root.setSize(Math.max(this.root.width, x + width), Math.max(this.root.height, -y));
  }
}
