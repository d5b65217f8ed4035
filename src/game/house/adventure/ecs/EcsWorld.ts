import { Signal } from '#core/collections/Signal';
import { EcsComponentCreator } from './componentCreators';
import { classOf, type EcsComponent, type EcsComponentType, type InitArgs } from './EcsComponent';
import { EcsEntity } from './EcsEntity';
import { EcsFilterRegistry } from './EcsFilter';
import { EcsEntityCreator } from './entityCreators';

type EntitySignal = Signal<[world: EcsWorld, entity: EcsEntity]>;
type ComponentSignal = Signal<[world: EcsWorld, entity: EcsEntity, component: EcsComponent]>;

/** Contains entities and their components. Signals announce every change. */
export class EcsWorld {
  readonly entities = new Set<EcsEntity>();
  readonly filters = new EcsFilterRegistry(this);
  readonly onReset = new Signal<[world: EcsWorld]>();
  readonly onCreateEntity: EntitySignal = new Signal();
  readonly onRemoveEntity: EntitySignal = new Signal();
  readonly onAddComponent: ComponentSignal = new Signal();
  readonly onRemoveComponent: ComponentSignal = new Signal();

  constructor(
    private readonly entityCreator = new EcsEntityCreator(),
    private readonly componentCreator = new EcsComponentCreator(),
  ) {
    entityCreator.setEntityType(() => new EcsEntity(this));
  }

  createEntity(): EcsEntity {
    const entity = this.entityCreator.get();
    this.entities.add(entity);
    this.onCreateEntity.trigger(this, entity);
    return entity;
  }

  /** Does nothing for an entity that was removed before. Otherwise the pool would reuse it twice. */
  removeEntity(entity: EcsEntity): void {
    if (!this.entities.delete(entity)) return;
    this.entityCreator.push(entity);
    this.onRemoveEntity.trigger(this, entity);
  }

  addComponent<T extends EcsComponent>(
    entity: EcsEntity,
    type: EcsComponentType<T>,
    ...args: InitArgs<T>
  ): T {
    const Component = classOf(type);
    if (entity.components.has(Component.type)) {
      throw new Error(`Trying to overwrite component ${Component.name}`);
    }
    const component = this.componentCreator.get(Component, ...args);
    entity.components.set(Component.type, component);
    this.onAddComponent.trigger(this, entity, component);
    return component;
  }

  getComponent<T extends EcsComponent>(entity: EcsEntity, type: EcsComponentType<T>): T | undefined {
    return entity.components.get(classOf(type).type) as T | undefined;
  }

  /** Initializes the component again with the arguments if the entity has it already. */
  getComponentOrAdd<T extends EcsComponent>(
    entity: EcsEntity,
    type: EcsComponentType<T>,
    ...args: InitArgs<T>
  ): T {
    const component = this.getComponent(entity, type);
    if (!component) return this.addComponent(entity, type, ...args);
    component.init(...args);
    return component;
  }

  removeComponent(entity: EcsEntity, type: EcsComponentType): void {
    const key = classOf(type).type;
    const component = entity.components.get(key);
    if (!component) return;
    component.onRemove();
    this.componentCreator.push(component);
    entity.components.delete(key);
    this.onRemoveComponent.trigger(this, entity, component);
  }

  reset(): void {
    this.entities.clear();
    this.onReset.trigger(this);
  }
}
