import type { Poolable } from '#core/collections/Pool';
import { idGenerator } from '#core/idGenerator';

const componentId = idGenerator();

/** Data of an entity. An entity has at most one component of each class. */
export class EcsComponent implements Poolable<readonly unknown[]> {
  /** The key of the class. A class that is not registered with `component` has the key of its base class. */
  static type = String(componentId());
  static isFlash = false;

  get Type(): string {
    return (this.constructor as typeof EcsComponent).type;
  }

  /** Whether the world removes the component at the end of the update. */
  get isRemove(): boolean {
    return (this.constructor as typeof EcsComponent).isFlash;
  }

  init(..._args: readonly unknown[]): void {}

  onRemove(): void {}
}

export type EcsComponentClass<T extends EcsComponent = EcsComponent> = (new () => T) &
  Pick<typeof EcsComponent, 'type'>;

/** A class of components, or a component that stands for its class. */
export type EcsComponentType<T extends EcsComponent = EcsComponent> = EcsComponentClass<T> | T;

export const classOf = <T extends EcsComponent>(type: EcsComponentType<T>): EcsComponentClass<T> =>
  type instanceof EcsComponent ? (type.constructor as EcsComponentClass<T>) : type;

export type InitArgs<T extends EcsComponent> = Parameters<T['init']>;

/**
 * Gives a class a key of its own:
 *
 *     class Speed extends EcsComponent {
 *       static {
 *         component(this);
 *       }
 *     }
 */
export function component(type: typeof EcsComponent, name = `#${componentId()}`): void {
  type.type = name;
}

/**
 * Marks a class whose components are removed at the end of the update in which they were added.
 * @waiting for a scene for the adventure world, a second map that runs by itself
 */
export function flash(type: typeof EcsComponent): void {
  type.isFlash = true;
}
