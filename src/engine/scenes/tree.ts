import { bundles } from '../assets/bundles';
import { lastSegment, splitPath } from '../assets/paths';
import { Sprite } from '../drawing/Sprite';
import type { AlignRules } from '../layout/align';
import { Widget } from '../layout/Widget';
import type { Component, ComponentClass } from '../nodes/Component';
import { Node } from '../nodes/Node';

/** What a node is made of: a node below it, or something that is done to it. */
export type Part = Node | ((node: Node) => void);

/**
 * A node and all it is made of as one expression, which is how prefabs and scenes are written:
 * `tree('price', { y: -40 }, has(Button), tree('amount', {}, has(Label, { string: '5' })))`.
 */
export function tree(name: string, fields: Partial<Node> = {}, ...parts: readonly Part[]): Node {
  const node = Object.assign(new Node(name), fields);
  for (const part of parts) {
    if (part instanceof Node) node.addChild(part);
    else part(node);
  }
  return node;
}

/** A component as a part of a tree. */
export const has =
  <T extends Component>(type: ComponentClass<T>, fields?: Partial<T>): Part =>
  (node) =>
    void node.addComponent(type, fields);

/** Keeps the node at these distances from the edges of its parent, whatever becomes of the screen. */
export const aligned = (distances: AlignRules): Part => has(Widget, { ...distances, mode: 'always' });

/**
 * A node that shows a picture, named like it. It has the picture's size unless another is given; a picture with
 * borders stretches between them; one that is not in memory leaves the node empty.
 */
export function picture(path: string, fields: Partial<Node> = {}, ...parts: readonly Part[]): Node {
  const [bundle, rest] = splitPath(path);
  const frame = bundles.get(bundle)?.get(rest, 'texture') ?? null;
  if (!frame) console.warn(`Picture not loaded: ${path}`);
  const { width = 0, height = 0, defaultBorders } = frame ?? {};
  const type = defaultBorders ? 'sliced' : 'simple';
  return tree(lastSegment(path), { width, height, ...fields }, has(Sprite, { frame, type }), ...parts);
}
