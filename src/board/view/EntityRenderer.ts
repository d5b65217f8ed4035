import type { Node } from '#engine/nodes/Node';
import type { Entity } from '../entities/Entity';
import { EntityViewComponent } from './EntityViewComponent';

/** Adds one mark to the view of a new item, or prepares it. */
export type EntityDecorator = (view: EntityViewComponent, entity: Entity) => void;

export interface EntityRendererOptions {
  /** Builds a node that can be touched, with the node that will show the picture. */
  build: (entity: Entity) => { node: Node; sprite: Node };
  /** By the types that the render component of an item lists. */
  decorators: Readonly<Partial<Record<string, EntityDecorator>>>;
}

/** Gives each item its node, once. What changes later is changed by animations. */
export class EntityRenderer {
  readonly #options: EntityRendererOptions;

  constructor(options: EntityRendererOptions) {
    this.#options = options;
  }

  /** Returns the new node, or null if the item already has one or is not to be seen. */
  render(entity: Entity): Node | null {
    const render = entity.getEnabledComponent('render');
    if (!render || render.node) return null;
    const { node, sprite } = this.#options.build(entity);
    render.node = node;
    const view = node.addComponent(EntityViewComponent, { entity, sprite });
    for (const type of render.decorators) {
      const decorate = this.#options.decorators[type];
      if (decorate) decorate(view, entity);
      else console.warn(`${entity.type} wants a decorator that does not exist: ${type}`);
    }
    return node;
  }
}
