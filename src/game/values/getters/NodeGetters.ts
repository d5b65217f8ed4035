import type { EventEmitter } from '#core/events/EventEmitter';
import type { IGetter } from '#core/getters/IGetter';
import { Component, type ComponentType } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { TargetComponent, type TargetKey } from '#framework/ui/TargetComponent';

// Each of these looks anew at every call, so that it outlives a change of scenes.

/** The root of the running scene. */
export class SceneGetter implements IGetter<Node> {
  get(): Node {
    return scenes.current;
  }
}

/** The node at a path such as "Canvas/logo". */
export class NodeGetter implements IGetter<Node> {
  constructor(private readonly path: string) {}

  get(): Node {
    const node = scenes.find(this.path);
    if (!node) throw new Error(`Not found Node by path '${this.path}'`);
    return node;
  }
}

/** The first component of its class, on the node or below it. Without a node, it may stand anywhere in the scene. */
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

export class ComponentNodeGetter implements IGetter<Node> {
  constructor(private readonly component: Component) {}

  get(): Node {
    return this.component.node;
  }
}

/** The place of that key, in a node or in the node of a component. */
export class KeyTargetComponentNodeGetter implements IGetter<Node | null> {
  constructor(
    private readonly holder: IGetter<Node | Component | null>,
    private readonly key: TargetKey,
    /** Passes over places that are not active, or over those that are. */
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

/** The first node that a description stands for. */
export class TargetResolverNodeGetter<Target> implements IGetter<Node | null> {
  constructor(
    private readonly resolver: { resolveTarget(target: Target): readonly (Node | null)[] },
    private readonly target: Target,
  ) {}

  get(): Node | null {
    return this.resolver.resolveTarget(this.target).find((node) => node !== null) ?? null;
  }
}

/** The events of a node in the manner of an emitter. */
export type NodeEmitter = Pick<EventEmitter, 'on' | 'once' | 'remove' | 'removeAll' | 'emit'>;

/** For those who listen to emitters; whatever is given for one call can be taken back through another. */
export class NodeEventEmitterGetter implements IGetter<NodeEmitter> {
  constructor(private readonly node: Node) {}

  get(): NodeEmitter {
    const { node } = this;
    return {
      on: (event, callback, context) => node.on(String(event), callback, context),
      once: (event, callback, context) => node.once(String(event), callback, context),
      remove: (event, callback, context) =>
        node.off(event == null ? undefined : String(event), callback ?? undefined, context ?? undefined),
      removeAll: (event) => node.off(event === undefined ? event : String(event)),
      emit: async (event, ...args) => {
        node.emit(String(event), ...args);
        return [];
      },
    };
  }
}
