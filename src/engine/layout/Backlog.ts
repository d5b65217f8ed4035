import { frames, type Placing } from '../frames';
import type { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';

/** A layout's size depends on its children, so these come first. An aligned node's size depends on its parent. */
type Order = 'deepest first' | 'topmost first';

/** Components that must be measured or placed before the next frame is drawn, also outside the scene. */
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

  /** Measures or places one component now, if it is waiting. */
  settle(component: Component): void {
    const place = this.#waiting.get(component);
    if (!place) return;
    this.#waiting.delete(component);
    if (component.isValid) place();
  }

  /**
   * Measures or places all waiting components, or those of a node and its descendants. Returns whether there were any.
   * Each component gets one turn: if it is added again meanwhile, it waits for the next call.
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

/** The depth of a node below `top`, or below its root if `top` is not given. Null if it is not below `top`. */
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
