import { Component, life } from './Component';
import { type Listener, Listeners } from './Listeners';

/** "sibling-order" is only emitted once somebody has subscribed to it, since it goes to all siblings. */
export const heard = { siblingOrder: false };

/** The listeners of a node: ordinary ones, and those for the capture phase of touches. */
export abstract class NodeEvents {
  #ordinary: Listeners | null = null;
  #capture: Listeners | null = null;
  /** The components that have subscribed. Each side forgets the other when it is destroyed. */
  #audience: Set<Component> | null = null;

  abstract readonly isValid: boolean;

  /**
   * Subscribes to an event of this node. Capture listeners also get the touch events of all descendants, before these
   * do. If the owner is a component, the listener is removed when that is destroyed.
   */
  on(type: string, fn: Listener, owner?: object, capture = false): void {
    this.#subscribe(type, fn, owner, capture, false);
  }

  once(type: string, fn: Listener, owner?: object, capture = false): void {
    this.#subscribe(type, fn, owner, capture, true);
  }

  /** Removes the listeners of both phases that match all given arguments. */
  off(type?: string, fn?: Listener, owner?: object): void {
    this.#ordinary?.remove(type, fn, owner);
    this.#capture?.remove(type, fn, owner);
  }

  /** Calls the ordinary listeners of this node. The event does not travel through the tree. */
  emit(type: string, ...args: unknown[]): void {
    this.#ordinary?.emit(type, ...args);
  }

  /** The listeners of one phase; null if there are none. */
  listeners(capture: boolean): Listeners | null {
    return capture ? this.#capture : this.#ordinary;
  }

  #subscribe(type: string, fn: Listener, owner: object | undefined, capture: boolean, once: boolean): void {
    if (!this.isValid) return;
    if (type === 'sibling-order') heard.siblingOrder = true;
    const listeners = capture ? (this.#capture ??= new Listeners()) : (this.#ordinary ??= new Listeners());
    listeners.add(type, fn, owner, once);
    if (!(owner instanceof Component)) return;
    (this.#audience ??= new Set()).add(owner);
    life.listens(owner, this);
  }

  /** Removes all listeners of a component that is destroyed. */
  dismiss(component: Component): void {
    this.off(undefined, undefined, component);
    this.#audience?.delete(component);
  }

  protected dropListeners(): void {
    for (const component of this.#audience ?? []) life.forgets(component, this);
    this.#audience = this.#ordinary = this.#capture = null;
  }
}
