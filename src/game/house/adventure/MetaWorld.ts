import type { BaseMetaModule } from './BaseMetaModule';
import { EcsComponentPool } from './ecs/componentCreators';
import { EcsSystemGroup } from './ecs/EcsSystem';
import { EcsWorld } from './ecs/EcsWorld';
import { EcsEntityPool } from './ecs/entityCreators';
import { LoadMetaModule } from './LoadMetaModule';

/** Contains the entities, the systems that change them, and the modules that create them. */
export class MetaWorld {
  /** The world that was created last. */
  static instance: MetaWorld | null = null;

  readonly world = new EcsWorld(new EcsEntityPool(), new EcsComponentPool());
  /** The code that reads the player's touches runs these systems. */
  readonly inputSystem = new EcsSystemGroup(this.world);
  readonly updateSystem = new EcsSystemGroup(this.world);
  readonly renderSystem = new EcsSystemGroup(this.world);
  readonly endSystem = new EcsSystemGroup(this.world);
  readonly #modules: BaseMetaModule[] = [];

  constructor(modules: readonly ((meta: MetaWorld) => BaseMetaModule)[] = []) {
    for (const create of modules) this.#modules.push(create(this));
    MetaWorld.instance = this;
  }

  get loader(): LoadMetaModule | undefined {
    return this.#modules.find((module) => module instanceof LoadMetaModule);
  }

  addModule<Module extends BaseMetaModule, Args extends readonly unknown[]>(
    Module: new (meta: MetaWorld, ...args: Args) => Module,
    ...args: Args
  ): Module {
    const module = new Module(this, ...args);
    this.#modules.push(module);
    return module;
  }

  getModule(id: string): BaseMetaModule | undefined {
    return this.#modules.findLast((module) => module.id === id);
  }

  async init(): Promise<void> {
    for (const module of this.#modules) await module.init();
  }

  /** Runs the systems. Then it removes components that last for one update only, and entities without components. */
  update(dt: number): void {
    for (const systems of [this.updateSystem, this.renderSystem, this.endSystem]) systems.process(dt);
    for (const entity of this.world.entities) {
      for (const component of entity.components.values()) {
        if (component.isRemove) entity.removeComponent(component);
      }
      if (entity.components.size === 0) entity.remove();
    }
  }

  destroy(): void {
    for (const module of this.#modules) module.destroy();
  }
}
