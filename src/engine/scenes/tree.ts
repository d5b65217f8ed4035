import { bundles } from '../assets/bundles';
import { lastSegment, splitPath } from '../assets/paths';
import type { PicturePath } from '../assets/PicturePaths';
import { Sprite } from '../drawing/Sprite';
import type { AlignRules } from '../layout/align';
import { Widget } from '../layout/Widget';
import type { Component, ComponentClass } from '../nodes/Component';
import { Node } from '../nodes/Node';

/** A part of a tree: a child node, or a function that is called with the node. */
export type Part = Node | ((node: Node) => void);

/**
 * Builds a node with its children and components in one expression. All prefabs and scenes are written like this:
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

/** Adds a component to the node. */
export const has =
  <T extends Component>(type: ComponentClass<T>, fields?: Partial<T>): Part =>
  (node) =>
    void node.addComponent(type, fields);

/** Keeps the node at these distances from the edges of its parent, also when the screen changes its size. */
export const aligned = (distances: AlignRules): Part => has(Widget, { ...distances, mode: 'always' });

/**
 * A node that shows a picture and has its name, and its size unless another is given. Pictures with borders are sliced.
 * If the picture is not loaded, the node is empty.
 */
export function picture(path: PicturePath, fields: Partial<Node> = {}, ...parts: readonly Part[]): Node {
  const [bundle, rest] = splitPath(path);
  const frame = bundles.get(bundle)?.get(rest, 'texture') ?? null;
  if (!frame) console.warn(`Picture not loaded: ${path}`);
  const { width = 0, height = 0, defaultBorders } = frame ?? {};
  const type = defaultBorders ? 'sliced' : 'simple';
  return tree(lastSegment(path), { width, height, ...fields }, has(Sprite, { frame, type }), ...parts);
}
