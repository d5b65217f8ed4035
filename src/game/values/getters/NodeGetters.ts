import type { IGetter } from '#core/getters/IGetter';
import { Component, type ComponentType } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { TargetComponent, type TargetKey } from '#framework/ui/TargetComponent';

// All of these getters search at every call, so they can be kept when the scene changes.

/** Returns the node at a path such as "Canvas/logo". */
export class NodeGetter implements IGetter<Node> {
  constructor(private readonly path: string) {}

  get(): Node {
    const node = scenes.find(this.path);
    if (!node) throw new Error(`Not found Node by path '${this.path}'`);
    return node;
  }
}

/** Returns the first component of a class on the node or below it. Without a node, the whole scene is searched. */
export class ComponentGetter<T extends Component> implements IGetter<T> {
  constructor(
    private readonly type: ComponentType<T>,
    private readonly holder: Node | string = 'Canvas',
  ) {}

  get(): T {
    const node = typeof this.holder === 'string' ? scenes.find(this.holder) : this.holder;
    if (!node) throw new Error(`Not found Node by ${JSON.stringify(this.holder)}`);
    const component = node.findComponent(this.type);
    if (!component) throw new Error(`Not found component by ${this.type.name}`);
    return component;
  }
}

/** Returns the target with a key in a node, or in the node of a component. */
export class KeyTargetComponentNodeGetter implements IGetter<Node | null> {
  constructor(
    private readonly holder: IGetter<Node | Component | null>,
    private readonly key: TargetKey,
    /** If this is set, only active nodes count, or only inactive ones. */
    private readonly active?: boolean,
  ) {}

  get(): Node | null {
    const holder = this.holder.get();
    const node = holder instanceof Component ? holder.node : holder;
    const found = node
      ?.findComponents(TargetComponent)
      .find(
        (target) =>
          target.isEqual(this.key) &&
          (this.active === undefined || target.node.activeInHierarchy === this.active),
      );
    return found?.target ?? null;
  }
}
