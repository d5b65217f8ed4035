import type { Container } from 'pixi.js';
import type { Node } from '../nodes/Node';

/** Places a picture of a node so that its own space is the world: what it shows stays while the node moves on. */
export function spreadOverWorld(picture: Container, node: Node): void {
  const world = node.worldMatrix();
  // A node shrunk to nothing shows nothing either.
  if (world.a * world.d !== world.b * world.c) picture.setFromMatrix(world.invert());
}
