import type { Texture } from 'pixi.js';
import { asset } from '#engine/assets/bundles';
import type { PicturePath } from '#engine/assets/PicturePaths';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { itemPath } from './itemPath';
import { text, type Words } from './texts';

/** A picture with its own proportions, which fits into a square of the given size. */
export function icon(
  path: PicturePath,
  size: number,
  fields: Partial<Node> = {},
  ...parts: readonly Part[]
): Node {
  const node = picture(path, {}, ...parts);
  const share = size / Math.max(1, node.width, node.height);
  return Object.assign(node, { width: node.width * share, height: node.height * share, ...fields });
}

/** The picture of a board item, such as "coin-3". */
export const item = (name: string, size: number, fields?: Partial<Node>, ...parts: readonly Part[]): Node =>
  icon(itemPath(name), size, fields, ...parts);

/** Replaces the picture of a node. The size stays the same. */
export const exchangePicture = (node: Node, path: PicturePath): void =>
  void (node.need(Sprite).frame = asset(path, 'texture'));

/**
 * Replaces the picture of a node. The new one keeps its proportions, and fits into a square with the longer side of the
 * old one.
 */
export function fitFrame(node: Node, frame: Texture, size = Math.max(node.width, node.height)): void {
  const share = size / Math.max(frame.width, frame.height);
  node.need(Sprite).frame = frame;
  node.setSize(frame.width * share, frame.height * share);
}

export const fitPicture = (node: Node, path: PicturePath, size?: number): void =>
  fitFrame(node, asset(path, 'texture'), size);

/** Fills its node with copies of a small picture. */
export const tiled = (path: PicturePath, fields: Partial<Node>, ...parts: readonly Part[]): Node =>
  tree(path, fields, has(Sprite, { frame: asset(path, 'texture'), type: 'tiled' }), ...parts);

export interface RewardOptions extends Partial<Node> {
  size?: number;
  /** The amount at the lower edge. It is left out for a single piece. */
  amount?: Words;
}

/** The picture of a reward with its amount. */
export function reward(path: PicturePath, { size = 112, amount, ...fields }: RewardOptions = {}): Node {
  const label = amount && text(amount, { size: Math.round(size * 0.3), over: 'wood', y: -size * 0.42 });
  return tree(
    'reward',
    { width: size, height: size, ...fields },
    icon(path, size),
    ...(label ? [label] : []),
  );
}
