import { Container, Matrix, RenderLayer } from 'pixi.js';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import { DEFAULT_GROUP, GROUPS, lifted } from '../nodes/groups';
import type { Node } from '../nodes/Node';
import type { NodeView } from '../nodes/NodeView';
import { screen } from '../screen';
import type { Camera } from './Camera';
import { changes } from './changes';

/** Everything that is drawn, from bottom to top: the scene, the groups above it, and the nodes kept across scenes. */
class Stage {
  /**
   * PixiJS counts y downwards. This container flips it once, so that everything below uses design units with y up; only
   * bitmaps and texts have to flip themselves back.
   */
  readonly view = new Container();
  readonly cameras = new Set<Camera>();
  readonly #scene = new Container();
  readonly #layers = new Map(GROUPS.map((name) => [name, new RenderLayer()]));
  readonly #kept = new Container();
  readonly #lenses = new Set<NodeView>();

  constructor() {
    this.view.addChild(this.#scene, ...this.#layers.values(), this.#kept);
  }

  /** Adds a root node to what is drawn; a kept one is drawn above everything else. */
  show(root: Node, isKept = false): void {
    (isKept ? this.#kept : this.#scene).addChild(root.view);
  }

  /** Updates scale, groups and cameras before drawing or hit testing. */
  arrange(): void {
    const { scale, frame } = screen;
    this.view.scale.set(scale, -scale);
    this.view.y = frame.height;
    for (const node of lifted)
      if (node.group === DEFAULT_GROUP || !node.activeInHierarchy) lifted.delete(node);
    const seen: Node[] = [];
    for (const [group, layer] of this.#layers) {
      const members = inDrawingOrder(
        [...lifted].filter((node) => node.group === group && !isWithin(node, group)),
      );
      fill(layer, members);
      for (const camera of this.cameras)
        if (camera.root && camera.groups.includes(group)) seen.push(...members);
    }
    this.#focus(seen);
    this.#bundle();
  }

  /**
   * What a camera shows keeps its vertices on the graphics card while the camera moves, unless a part of it is drawn
   * elsewhere: PixiJS would put that into a wrong place.
   */
  #bundle(): void {
    for (const { root } of this.cameras)
      if (root) root.view.isRenderGroup = ![...lifted].some((node) => hasAncestor(node, (at) => at === root));
  }

  /** Sets the `lens` of the cameras' roots, and of nodes elsewhere whose group is seen through a camera. */
  #focus(others: readonly Node[]): void {
    const lenses = new Map<NodeView, Matrix>();
    for (const camera of this.cameras) {
      if (!camera.root) continue;
      for (const node of [camera.root, ...others]) {
        if (hasAncestor(node, ({ view }) => lenses.has(view))) continue;
        // The camera's matrix is for world coordinates, the lens for those of the parent.
        const parent = node.parent?.worldMatrix() ?? new Matrix();
        if (parent.a * parent.d === parent.b * parent.c) continue;
        lenses.set(node.view, parent.clone().prepend(camera.matrix()).prepend(parent.invert()));
      }
    }
    for (const view of this.#lenses) if (!lenses.has(view)) view.lens = null;
    this.#lenses.clear();
    for (const [view, lens] of lenses) {
      view.lens = lens;
      this.#lenses.add(view);
    }
  }

  /** All drawn nodes, the topmost first. */
  *fromTop(): Generator<Node> {
    this.arrange();
    yield* nodesFromTop(this.#kept.children, null);
    for (const layer of [...this.#layers.values()].reverse())
      yield* nodesFromTop(layer.renderLayerChildren, layer);
    yield* nodesFromTop(this.#scene.children, null);
  }
}

function* nodesFromTop(views: readonly Container[], layer: RenderLayer | null): Generator<Node> {
  for (const view of views.toReversed()) yield* walkFromTop((view as NodeView).node, layer);
}

function* walkFromTop(node: Node, layer: RenderLayer | null): Generator<Node> {
  const drawnIn = node.view.parentRenderLayer;
  if (!node.active || (drawnIn && drawnIn !== layer)) return;
  for (const child of node.drawnChildren().toReversed()) yield* walkFromTop(child, layer);
  yield node;
}

/** Converts a node's coordinates to screen coordinates, cameras included. */
export function seenMatrix(node: Node): Matrix {
  const matrix = new Matrix();
  for (let at: Node | null = node; at; at = at.parent) {
    at.view.updateLocalTransform();
    matrix.prepend(at.view.localTransform);
  }
  return matrix;
}

/** The screen position of a node's point, in design units from the lower left corner. */
export function toScreen(node: Node, point: Vec2 = { x: 0, y: 0 }): Vec2 {
  const { x, y } = seenMatrix(node).apply(point);
  return { x, y };
}

/** Converts a screen position to the node's coordinates. */
export function fromScreen(node: Node, point: Vec2): Vec2 {
  const { x, y } = seenMatrix(node).applyInverse(point);
  return { x, y };
}

/**
 * The visible position of a node, in the coordinates of another node that is seen through a different camera or none.
 */
export const seenIn = (other: Node, node: Node): Vec2 => fromScreen(other, toScreen(node));

function hasAncestor(node: Node, test: (ancestor: Node) => boolean): boolean {
  for (let at = node.parent; at; at = at.parent) if (test(at)) return true;
  return false;
}

/** Whether an ancestor is in the same group, which then draws the node already. */
function isWithin(node: Node, group: string): boolean {
  for (let at = node.parent; at; at = at.parent) if (at.group !== DEFAULT_GROUP) return at.group === group;
  return false;
}

function inDrawingOrder(nodes: Node[]): Node[] {
  if (nodes.length < 2) return nodes;
  const placed = nodes.map((node) => {
    const path: number[] = [];
    for (let at = node; at.parent; at = at.parent) path.unshift(at.parent.drawnChildren().indexOf(at));
    return { node, path };
  });
  placed.sort((a, b) => {
    const fork = a.path.findIndex((place, i) => place !== b.path[i]);
    return fork < 0 ? a.path.length - b.path.length : a.path[fork]! - (b.path[fork] ?? -1);
  });
  return placed.map(({ node }) => node);
}

/**
 * Gives a layer its members in the right order. PixiJS draws them in the order in which they were attached, and drops
 * one that has changed its parent.
 */
function fill(layer: RenderLayer, members: readonly Node[]): void {
  const old = layer.renderLayerChildren;
  if (old.length === members.length && members.every((node, i) => node.view === old[i])) return;
  layer.detach(...old);
  layer.attach(...members.map((node) => node.view));
}

export const stage = new Stage();

frames.beforeDrawing(() => stage.arrange());
screen.on('design-changed', () => changes.note());
