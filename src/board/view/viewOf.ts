import type { Node } from '#engine/nodes/Node';
import type { Entity } from '../entities/Entity';
import { EntityViewComponent } from './EntityViewComponent';
import { nodeOf } from './nodeOf';

/** Returns the view of an item, or null while it is not drawn. */
export const viewOf = (entity: Entity): EntityViewComponent | null =>
  nodeOf(entity)?.getComponent(EntityViewComponent) ?? null;

/** Returns the node of an item's picture. It can be animated without moving the decorators. */
export const spriteNodeOf = (entity: Entity): Node | null => viewOf(entity)?.sprite ?? null;
