import type { Collection } from '#core/collections/Collection';
import { handler } from '#core/collections/Signal';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { ItemComponent } from './ItemComponent';

/** Shows a collection: one child node for each item. */
abstract class BaseCollectionComponent<Item = unknown> extends Component {
  /** Children that do not belong to an item, and are never removed. */
  excludeNodes: readonly Node[] = [];
  #collection: Collection<Item> | null = null;
  readonly #nodes = new Map<Item, Node>();
  readonly #adding = handler((_: Collection<Item>, item: Item) => this.onAdd(item));
  readonly #removing = handler((_: Collection<Item>, item: Item) => this.onRemove(item));

  protected abstract createNode(item: Item): Node;

  /** The nodes for the present items exist when this method returns. */
  bind(collection: Collection<Item>): void {
    this.unbind();
    this.#collection = collection;
    this.updateItems();
    collection.onAdd.on(this.#adding);
    collection.onRemove.on(this.#removing);
  }

  unbind(): void {
    this.#stopListening();
    this.#collection = null;
    this.#clear();
  }

  /** Creates all nodes again. */
  updateItems(): void {
    this.#clear();
    this.#collection?.forEach((item) => this.onAdd(item));
  }

  override onDestroy(): void {
    this.#stopListening();
  }

  /** Ignores an item that already has a node, since items can be announced late. */
  protected onAdd(item: Item): void {
    if (this.#nodes.has(item)) return;
    const node = this.createNode(item);
    this.node.addChild(node);
    this.#nodes.set(item, node);
    const view = node.getComponent(ItemComponent);
    if (view) view.bind(item);
    else console.warn('В элимент колекции не добавлен компонент ItemComponent');
  }

  protected onRemove(item: Item): void {
    const node = this.#nodes.get(item);
    if (node) release(node);
    this.#nodes.delete(item);
  }

  /** Also removes children that were not created by this component. */
  #clear(): void {
    this.#nodes.clear();
    for (const node of this.node.children) if (!this.excludeNodes.includes(node)) release(node);
  }

  #stopListening(): void {
    this.#collection?.onAdd.off(this.#adding);
    this.#collection?.onRemove.off(this.#removing);
  }
}

/** Unbinds the views below a node, so that they stop listening to their items. */
function release(node: Node): void {
  node.getComponent(ItemComponent)?.unbind();
  node.detach();
}

export interface ItemFactory<Item> {
  create(options: { readonly item: Item; readonly itemPrefab: Prefab | string | null }): Node;
}

/**
 * Creates a node for each item from a prefab or with a factory.
 * @waiting for a list that changes while the player looks at it, with a card for each entry of a collection
 */
export class CollectionComponent<Item = unknown> extends BaseCollectionComponent<Item> {
  /** The root of this prefab has an `ItemComponent`. */
  itemPrefab: Prefab | string | null = null;
  #itemFactory: ItemFactory<Item> | null = null;

  /** Only affects items that are added later. */
  setItemFactory(factory: ItemFactory<Item> | null): void {
    this.#itemFactory = factory;
  }

  protected override createNode(item: Item): Node {
    const { itemPrefab } = this;
    if (this.#itemFactory) return this.#itemFactory.create({ item, itemPrefab });
    if (!itemPrefab) throw new Error(`No prefab for the items of ${this.node.name}`);
    return instantiate(itemPrefab);
  }
}

/**
 * Creates the node of an item by its type.
 * @waiting for a list that changes while the player looks at it, with a card for each entry of a collection
 */
export class CollectionByTypeComponent<
  Item extends { readonly type: string } = { readonly type: string },
> extends BaseCollectionComponent<Item> {
  #builder: { create(type: string): Node } | null = null;

  /** Without a builder, no items are shown. */
  get builder(): { create(type: string): Node } | null {
    return this.#builder;
  }

  set builder(builder: { create(type: string): Node } | null) {
    this.#builder = builder;
    this.updateItems();
  }

  protected override onAdd(item: Item): void {
    if (this.#builder) super.onAdd(item);
  }

  protected override createNode({ type }: Item): Node {
    if (!this.#builder) throw new Error(`Nothing builds the items of ${this.node.name}`);
    return this.#builder.create(type);
  }
}
