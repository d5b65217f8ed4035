import { Component } from '#engine/nodes/Component';
import { Node } from '#engine/nodes/Node';
import type { Entity } from '../entities/Entity';

/** The view of an item: its picture, and the marks that are drawn over and under it. */
export class EntityViewComponent extends Component {
  entity!: Entity;
  /** Shows the picture of the item. */
  sprite!: Node;
  /** Where marks of a type lie; all others lie on the item itself. */
  holders: Readonly<Partial<Record<string, Node>>> = {};
  readonly #decorators = new Map<string, Node | (() => Node)>();

  /** Returns the mark if it has been made already: one that nobody has needed has nothing to hide. */
  findDecorator(type: string): Node | null {
    const known = this.#decorators.get(type);
    return known instanceof Node ? known : null;
  }

  /** Returns the mark of that type, or null if the item has none. */
  getDecorator(type: string): Node | null {
    const known = this.#decorators.get(type);
    if (typeof known !== 'function') return known ?? null;
    const made = known();
    this.#attach(type, made);
    return made;
  }

  /**
   * A function makes the mark when it is first asked for: most items never need most of their marks. Marks are drawn
   * by their `zIndex`, the picture has 0.
   */
  addDecorator(type: string, decorator: Node | (() => Node)): void {
    if (typeof decorator === 'function') this.#decorators.set(type, decorator);
    else this.#attach(type, decorator);
  }

  /** The mark is not destroyed. */
  removeDecorator(type: string): void {
    this.findDecorator(type)?.detach();
    this.#decorators.delete(type);
  }

  #attach(type: string, decorator: Node): void {
    this.#decorators.set(type, decorator);
    (this.holders[type] ?? this.node).addChild(decorator);
  }
}
