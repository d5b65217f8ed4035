import { Component, life } from './Component';
import { type Listener, Listeners } from './Listeners';

/** Nobody is told of an order that nobody has ever listened for. */
export const heard = { siblingOrder: false };

/** The events of a node, with the listeners that touches pass on their way down kept apart. */
export abstract class NodeEvents {
  #ordinary: Listeners | null = null;
  #capture: Listeners | null = null;

  abstract readonly isValid: boolean;

  /**
   * Subscribes to an event of this node alone; a touch event also passes the capture listeners of its ancestors
   * on its way down. A component as owner takes its listeners with it when it is destroyed.
   */
  on(type: string, fn: Listener, owner?: object, capture = false): void {
    this.#subscribe(type, fn, owner, capture, false);
  }

  once(type: string, fn: Listener, owner?: object, capture = false): void {
    this.#subscribe(type, fn, owner, capture, true);
  }

  /** Drops the listeners, of either phase, that match all that is given. */
  off(type?: string, fn?: Listener, owner?: object): void {
    this.#ordinary?.remove(type, fn, owner);
    this.#capture?.remove(type, fn, owner);
  }

  /** Calls the ordinary listeners of this node, and no others. */
  emit(type: string, ...args: unknown[]): void {
    this.#ordinary?.emit(type, ...args);
  }

  /** The listeners of one phase, for whoever sends an event along a path of nodes. */
  listeners(capture: boolean): Listeners | null {
    return capture ? this.#capture : this.#ordinary;
  }

  #subscribe(type: string, fn: Listener, owner: object | undefined, capture: boolean, once: boolean): void {
    if (!this.isValid) return;
    if (type === 'sibling-order') heard.siblingOrder = true;
    const listeners = capture ? (this.#capture ??= new Listeners()) : (this.#ordinary ??= new Listeners());
    listeners.add(type, fn, owner, once);
    if (owner instanceof Component) life.listens(owner, listeners);
  }

  protected dropListeners(): void {
    this.#ordinary = this.#capture = null;
  }
}
