import { ScrollView } from '#engine/controls/ScrollView';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, type Part, tree } from '#engine/scenes/tree';
import { GradientFaderComponent } from '#framework/ui/GradientFaderComponent';
import { FlexGridComponent } from '../layouts/FlexGridComponent';

export interface LayoutOptions extends Partial<Node> {
  /** Between two parts. */
  gap?: number;
}

/** Makes the node as large as its parent. */
export const covering: Part = aligned({ left: 0, right: 0, top: 0, bottom: 0 });

/** Parts side by side. The row is as long as they are. */
export const row = ({ gap = 16, ...fields }: LayoutOptions, ...parts: readonly Part[]): Node =>
  tree('row', fields, has(Layout, { type: 'horizontal', resizeMode: 'container', spacingX: gap }), ...parts);

/** Parts below each other. The column is as high as they are, and as wide as the widest or as `width`. */
export function column({ gap = 16, width = 0, ...fields }: LayoutOptions, ...parts: readonly Part[]): Node {
  // Paddings across the column are the least width of a layout.
  const atLeast = { paddingLeft: width / 2, paddingRight: width / 2 };
  return tree(
    'column',
    { ...fields, width },
    has(Layout, { type: 'vertical', resizeMode: 'container', spacingY: gap, ...atLeast }),
    ...parts,
  );
}

/** Nodes of one size in rows, `columns` in each. */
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

/** Lines of `perLine` nodes without an order: if the last line is short, it stands in the middle. */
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

/** A list that scrolls up and down. It fades at an edge beyond which there is more. */
export const scrolling = (list: Node, ...parts: readonly Part[]): Node =>
  tree(
    'view',
    { width: list.width * list.scale },
    list,
    has(ScrollView, { content: list }),
    has(GradientFaderComponent),
    ...parts,
  );

/** Calls back now and whenever the node changes its size: texts are measured late, and change with the language. */
export function whenSized(node: Node, fit: () => unknown): void {
  node.on('size', fit);
  fit();
}

/** Shrinks a node that is wider than its room, since texts are longer in some languages. */
export const shrunkInto =
  (room: number): Part =>
  (node) =>
    whenSized(node, () => (node.scale = Math.min(1, room / Math.max(1, node.width))));
