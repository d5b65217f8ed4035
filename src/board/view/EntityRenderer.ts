import type { Node } from '#engine/nodes/Node';
import { play } from '../animations/Animation';
import { AnimationResolver } from '../animations/AnimationResolver';
import type { Entity } from '../entities/Entity';
import { AnimationFactory } from './animations/AnimationFactory';
import { EntityViewComponent } from './EntityViewComponent';

/** Adds one mark to the view of a new item, or prepares it. */
export type EntityDecorator = (view: EntityViewComponent, entity: Entity) => void;

export interface EntityRendererOptions {
  /** Builds a node that can be touched, with an `EntityViewComponent`. */
  build: (entity: Entity) => Node;
  /** By the types that the render component of an item lists. */
  decorators: Readonly<Partial<Record<string, EntityDecorator>>>;
  /** Whether new nodes are seen at once. */
  nodeActivity?: boolean;
  /** Gives an item that has a node a new one in its place. */
  forceRender?: boolean;
}

/** Gives each item its node, once. What changes later is changed by animations. */
export class EntityRenderer {
  readonly #options: EntityRendererOptions;

  constructor(options: EntityRendererOptions) {
    this.#options = options;
  }

  /** Returns the new node, or null if the item already has one or is not to be seen. */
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

  /** How the view looks before it plays any of its animations. */
  #applyStaticLook(entity: Entity): void {
    for (const look of new AnimationFactory(entity).getAnimationItems(AnimationResolver.TYPE_STATIC))
      if (look.apply) look.apply();
      else void play(look.create({ loop: false }));
  }
}
