import { Component } from '#engine/nodes/Component';
import { Node } from '#engine/nodes/Node';
import type { Entity } from '../entities/Entity';

/** The view of an item: its picture, and the marks above and below it, which are called decorators. */
export class EntityViewComponent extends Component {
  entity!: Entity;
  /** Shows the picture of the item. */
  sprite!: Node;
  /** The parent nodes for some types of decorators. All others are added to the node of the item. */
  holders: Readonly<Partial<Record<string, Node>>> = {};
  readonly #decorators = new Map<string, Node | (() => Node)>();

  /** Returns the decorator if it has already been created. Use this to hide a decorator, not to show it. */
  findDecorator(type: string): Node | null {
    const known = this.#decorators.get(type);
    return known instanceof Node ? known : null;
  }

  /** Returns the decorator, which is created if necessary, or null if the item has none of this type. */
  getDecorator(type: string): Node | null {
    const known = this.#decorators.get(type);
    if (typeof known !== 'function') return known ?? null;
    const made = known();
    this.#attach(type, made);
    return made;
  }

  /**
   * A function is called when the decorator is first needed, because most items never show most of their decorators.
   * Decorators with a negative `zIndex` are drawn below the picture.
   */
  addDecorator(type: string, decorator: Node | (() => Node)): void {
    if (typeof decorator === 'function') this.#decorators.set(type, decorator);
    else this.#attach(type, decorator);
  }

  /** Removes the decorator, but does not destroy its node. */
  removeDecorator(type: string): void {
    this.findDecorator(type)?.detach();
    this.#decorators.delete(type);
  }

  #attach(type: string, decorator: Node): void {
    this.#decorators.set(type, decorator);
    (this.holders[type] ?? this.node).addChild(decorator);
  }
}
