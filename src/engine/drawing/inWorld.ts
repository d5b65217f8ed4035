import type { Container } from 'pixi.js';
import type { Node } from '../nodes/Node';

/** Makes a picture of a node use world coordinates, so that its parts stay in place while the node moves. */
export function spreadOverWorld(picture: Container, node: Node): void {
  const world = node.worldMatrix();
  // At scale 0 there is no inverse, and nothing to see.
  if (world.a * world.d !== world.b * world.c) picture.setFromMatrix(world.invert());
}
