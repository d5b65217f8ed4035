import type { Node } from '#engine/nodes/Node';
import { play } from '../animations/Animation';
import { AnimationResolver } from '../animations/AnimationResolver';
import type { Entity } from '../entities/Entity';
import { AnimationFactory } from './animations/AnimationFactory';
import { EntityViewComponent } from './EntityViewComponent';

/** Adds a decorator to the view of a new item, or a function that creates it when it is needed. */
export type EntityDecorator = (view: EntityViewComponent, entity: Entity) => void;

export interface EntityRendererOptions {
  /** Builds a node that can be touched, with an `EntityViewComponent`. */
  build: (entity: Entity) => Node;
  /** The decorators by type. The render component of an item lists the types that it can show. */
  decorators: Readonly<Partial<Record<string, EntityDecorator>>>;
  /** Whether new nodes are active. */
  nodeActivity?: boolean;
  /** Whether an item that already has a node gets a new one. */
  forceRender?: boolean;
}

/** Creates the node of each item, once. All later changes of the node are made by animations. */
export class EntityRenderer {
  readonly #options: EntityRendererOptions;

  constructor(options: EntityRendererOptions) {
    this.#options = options;
  }

  /** Returns the new node, or null if the item already has one or cannot be rendered. */
  render(entity: Entity): Node | null {
    const { build, decorators, nodeActivity = true, forceRender = false } = this.#options;
    const render = entity.getEnabledComponent('render');
    const old = render?.node;
    if (!render || (old && !forceRender)) return null;
    const node = build(entity);
    node.active = nodeActivity;
    if (old) {
      node.position = old.position;
      old.destroy();
    }
    render.node = node;
    const view = node.need(EntityViewComponent);
    view.entity = entity;
    this.#applyStaticLook(entity);
    for (const type of render.decorators) {
      const decorate = decorators[type];
      if (decorate) decorate(view, entity);
      else console.warn(`${entity.type} wants a decorator that does not exist: ${type}`);
    }
    return node;
  }

  /** Applies the animations with the name "static", which define the look of the item at rest. */
  #applyStaticLook(entity: Entity): void {
    for (const look of new AnimationFactory(entity).getAnimationItems(AnimationResolver.TYPE_STATIC))
      if (look.apply) look.apply();
      else void play(look.create({ loop: false }));
  }
}
