import { Node } from '#engine/nodes/Node';
import type { Entity } from '../entities/Entity';

/** Returns the node of an item or a cell, or null while it is not drawn. */
export function nodeOf(entity: Entity): Node | null {
  const node = entity.getComponent('render')?.node;
  return node instanceof Node ? node : null;
}
