import { deepMerge } from '#core/data/deepMerge';
import { Cell, type CellOptions } from './Cell';
import type { ComponentFactory } from './ComponentFactory';
import { Entity } from './Entity';
import { Grid, type GridOptions } from './Grid';
import { World } from './World';

/** Component options by component key. */
export type ComponentsConfig = Readonly<Record<string, unknown>>;

/**
 * The options of components. They can be given directly or by the fields of templates ("generator", "web"), each of
 * which stands for several components.
 */
interface ComponentFields {
  readonly components?: ComponentsConfig;
  readonly [template: string]: unknown;
}

/** Describes a single entity, in addition to its type. */
export interface EntityOptions extends ComponentFields {
  readonly id?: string;
}

/** Describes an entity type. */
export interface EntityConfig extends ComponentFields {
  readonly layer?: number;
}

/**
 * Turns the value of a field into component options. A template that is a record holds the default options, which
 * the value of the field overrides.
 */
export type ComponentTemplate = ComponentsConfig | ((value: never) => ComponentsConfig);

interface BuiltIn {
  world: World;
  grid: Grid;
  cell: Cell;
}

/** The class of the entities of a type. */
export type EntityOf<Type extends string> = Type extends keyof BuiltIn ? BuiltIn[Type] : Entity;

export interface EntityFactoryOptions {
  componentFactory: ComponentFactory;
  /** The descriptions by entity type. */
  entities?: Readonly<Record<string, EntityConfig>>;
  componentTemplates?: Readonly<Record<string, ComponentTemplate>>;
  idGenerator?: () => string;
}

export class EntityFactory {
  static readonly COMPONENT_KEY = 'components';

  readonly #componentFactory: ComponentFactory;
  readonly #entities: Readonly<Record<string, EntityConfig>>;
  readonly #templates: Readonly<Record<string, ComponentTemplate>>;
  readonly #generateId: () => string;
  /** The components of each type. Making them from the templates takes longer than all the rest of `create`. */
  readonly #expanded = new WeakMap<EntityConfig, ComponentsConfig>();

  constructor({
    componentFactory,
    entities = {},
    componentTemplates = {},
    idGenerator = () => '',
  }: EntityFactoryOptions) {
    this.#componentFactory = componentFactory;
    this.#entities = entities;
    this.#templates = componentTemplates;
    this.#generateId = idGenerator;
  }

  /** Whether there is such a type of entity. */
  has(type: string): boolean {
    return Object.hasOwn(this.#entities, type);
  }

  create<Type extends string>(type: Type, options: EntityOptions = {}): EntityOf<Type> {
    const config = Object.hasOwn(this.#entities, type) ? this.#entities[type] : undefined;
    if (!config) throw new Error(`Can't create Entity by type: ${type}`);

    const entity = this.#createBare(type, options, config);
    const ofType = this.#expandType(config);
    const components = deepMerge(ofType, this.#expand(options));
    for (const [key, componentOptions] of Object.entries(components))
      if (componentOptions === null) entity.leaveOut(key);
      else if (Object.hasOwn(ofType, key) || this.#isKnown(key, type))
        entity.addComponent(key, this.#componentFactory.create(key, componentOptions));
    return entity as EntityOf<Type>;
  }

  /** A component can be unknown because a newer version of the game has saved the entity. */
  #isKnown(key: string, type: string): boolean {
    const isKnown = this.#componentFactory.has(key);
    if (!isKnown) console.warn(`Unknown component of ${type}: ${key}`);
    return isKnown;
  }

  #createBare(type: string, options: EntityOptions, config: EntityConfig): Entity {
    if (type === 'world') return new World(type);
    if (type === 'grid') return new Grid(type, options as GridOptions);
    if (type === 'cell') return new Cell(type, options as CellOptions);
    return new Entity(type, options.id || this.#generateId(), config.layer, this.#expandType(config));
  }

  #expandType(config: EntityConfig): ComponentsConfig {
    let components = this.#expanded.get(config);
    if (!components) this.#expanded.set(config, (components = this.#expand(config)));
    return components;
  }

  #expand(fields: ComponentFields): ComponentsConfig {
    const components: Record<string, unknown> = {};
    for (const [name, value] of Object.entries(fields)) {
      const template = Object.hasOwn(this.#templates, name) ? this.#templates[name] : undefined;
      if (typeof template === 'function') Object.assign(components, template(value as never));
      else if (template) Object.assign(components, template, value);
    }
    return Object.assign(components, fields.components);
  }
}
