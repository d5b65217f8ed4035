import { frames, type Placing } from '../frames';
import type { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';

/** Whose size depends on whose: a layout's on what it holds, an aligned node's on what holds it. */
type Order = 'deepest first' | 'topmost first';

/** Components that are to be measured or placed before the next drawing, in the scene or not. */
class Backlog {
  readonly #order: Order;
  readonly #waiting = new Map<Component, () => void>();

  constructor(phase: Placing, order: Order) {
    this.#order = order;
    frames.onLayout(phase, () => this.clear());
  }

  add(component: Component, place: () => void): void {
    if (component.isValid) this.#waiting.set(component, place);
  }

  /** Deals with one component now, if it waits. */
  settle(component: Component): void {
    const place = this.#waiting.get(component);
    if (!place) return;
    this.#waiting.delete(component);
    if (component.isValid) place();
  }

  /**
   * Deals with all, or with those on a node and below it, and tells whether there was anything. Each component has
   * one turn: what is changed again after that waits for the next round.
   */
  clear(top?: Node): boolean {
    if (this.#waiting.size === 0) return false;
    const done = new Set<Component>();
    for (;;) {
      let next: Component[] = [];
      let nextDepth = 0;
      for (const component of this.#waiting.keys()) {
        if (done.has(component)) continue;
        const depth = depthBelow(top, component.node);
        if (depth === null) continue;
        const isSooner = this.#order === 'deepest first' ? depth > nextDepth : depth < nextDepth;
        if (next.length === 0 || isSooner) [next, nextDepth] = [[component], depth];
        else if (depth === nextDepth) next.push(component);
      }
      if (next.length === 0) return done.size > 0;
      for (const component of next) {
        done.add(component);
        this.settle(component);
      }
    }
  }
}

/** How many steps a node stands below another, or below its root; null if it stands elsewhere. */
function depthBelow(top: Node | undefined, node: Node): number | null {
  let depth = 0;
  for (let at: Node | null = node; at; at = at.parent, depth++) if (at === top) return depth;
  return top ? null : depth;
}

export const backlog = {
  labels: new Backlog('labels', 'deepest first'),
  layouts: new Backlog('layouts', 'deepest first'),
  widgets: new Backlog('widgets', 'topmost first'),
};
