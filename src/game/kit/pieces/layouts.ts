import { ScrollView } from '#engine/controls/ScrollView';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, type Part, tree } from '#engine/scenes/tree';
import { GradientFaderComponent } from '#framework/ui/GradientFaderComponent';
import { FlexGridComponent } from '../layouts/FlexGridComponent';

export interface LayoutOptions extends Partial<Node> {
  /** The distance between two parts. */
  gap?: number;
}

/** Makes the node as large as its parent. */
export const covering: Part = aligned({ left: 0, right: 0, top: 0, bottom: 0 });

/** Arranges parts side by side. The row is as long as all of them together. */
export const row = ({ gap = 16, ...fields }: LayoutOptions, ...parts: readonly Part[]): Node =>
  tree('row', fields, has(Layout, { type: 'horizontal', resizeMode: 'container', spacingX: gap }), ...parts);

/**
 * Arranges parts one below the other. The column is as high as all of them together, and as wide as the widest one, but
 * not narrower than `width`.
 */
export function column({ gap = 16, width = 0, ...fields }: LayoutOptions, ...parts: readonly Part[]): Node {
  // The horizontal paddings define the smallest width of a vertical layout.
  const atLeast = { paddingLeft: width / 2, paddingRight: width / 2 };
  return tree(
    'column',
    { ...fields, width },
    has(Layout, { type: 'vertical', resizeMode: 'container', spacingY: gap, ...atLeast }),
    ...parts,
  );
}

/** Arranges nodes of one size in rows of `perLine` nodes. */
export function grid(
  perLine: number,
  { gap = 16, ...fields }: LayoutOptions,
  ...nodes: readonly Node[]
): Node {
  const width = Math.min(perLine, nodes.length) * ((nodes[0]?.width ?? 0) + gap) - gap;
  return tree(
    'grid',
    { width, ...fields },
    has(Layout, { type: 'grid', resizeMode: 'container', spacingX: gap, spacingY: gap }),
    ...nodes,
  );
}

/** Arranges nodes in lines of `perLine` nodes. If the last line is shorter, it is centred. */
export const lines = (
  perLine: number,
  { gap = 16, ...fields }: LayoutOptions,
  ...nodes: readonly Node[]
): Node =>
  tree(
    'lines',
    fields,
    has(FlexGridComponent, { perLine, rules: { spacingX: gap, spacingY: gap } }),
    ...nodes,
  );

/** A list that can be scrolled vertically. It fades out at an edge if there is more beyond it. */
export const scrolling = (list: Node, ...parts: readonly Part[]): Node =>
  tree(
    'view',
    { width: list.width * list.scale },
    list,
    has(ScrollView, { content: list }),
    has(GradientFaderComponent),
    ...parts,
  );

/**
 * Calls `fit` now, and again whenever the size of the node changes. The size of a text is known late, and changes with
 * the language.
 */
export function whenSized(node: Node, fit: () => unknown): void {
  node.on('size', fit);
  fit();
}

/** Shrinks a node that is wider than the given space, since texts are longer in some languages. */
export const shrunkInto =
  (room: number): Part =>
  (node) =>
    whenSized(node, () => (node.scale = Math.min(1, room / Math.max(1, node.width))));
