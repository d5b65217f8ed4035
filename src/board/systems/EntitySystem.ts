import type { Random } from '#core/random/Random';
import type { Entity } from '../entities/Entity';
import type { EntityFactory, EntityOf, EntityOptions } from '../entities/EntityFactory';
import type { ProbabilityTable } from '../entities/EntityProbability';
import { pushedState } from '../entities/State';
import type { World } from '../entities/World';
import { System } from './System';

export interface EntityCreateHandler {
  /** May change the options. */
  handle(type: string, options: EntityOptions): void;
}

export interface EntitySystemOptions {
  world: World;
  factory: EntityFactory;
  random: Random;
  entityCreateHandlers?: readonly EntityCreateHandler[];
}

export interface CreatedEntity {
  entity: Entity;
}

/** Creates the entities of a board and reports them to the other systems. The caller places them. */
export class EntitySystem extends System {
  static readonly STATE_CREATE_ENTITY = pushedState<CreatedEntity>('createEntity');
  static readonly STATE_CREATE_RANDOM_ENTITY = pushedState<CreatedEntity>('createRandomEntity');
  static readonly STATE_PERMANENT_CREATE_ENTITY = pushedState<CreatedEntity>('permanentCreateEntity');

  readonly #world: World;
  readonly #factory: EntityFactory;
  readonly #random: Random;
  readonly #handlers: readonly EntityCreateHandler[];

  constructor({ world, factory, random, entityCreateHandlers = [] }: EntitySystemOptions) {
    super();
    this.#world = world;
    this.#factory = factory;
    this.#random = random;
    this.#handlers = entityCreateHandlers;
  }

  /** Whether an entity of the type can be created. A newer version of the game may have saved others. */
  readonly isKnown = (type: string): boolean => this.#factory.has(type);

  /**
   * `permanent` is for entities that belong to the board from the start. They are not reported by
   * `STATE_CREATE_ENTITY`, to which the game reacts.
   */
  createEntity<Type extends string>(
    type: Type,
    options: EntityOptions = {},
    permanent = false,
  ): EntityOf<Type> {
    for (const handler of this.#handlers) handler.handle(type, options);
    const entity = this.#factory.create(type, options);
    if (!permanent) this.#world.pushState(EntitySystem.STATE_CREATE_ENTITY, { entity });
    this.#world.pushState(EntitySystem.STATE_PERMANENT_CREATE_ENTITY, { entity });
    return entity;
  }

  /**
   * Draws a type by weight, lowers its amount in the table by one, and creates the entity. Returns null when
   * nothing is left.
   */
  createRandomEntity(probabilities: ProbabilityTable, permanent = false): Entity | null {
    const weights: Record<string, number> = {};
    for (const [type, { amount = 0, probability = 1 }] of Object.entries(probabilities))
      if (amount > 0) weights[type] = probability;

    const type = this.#random.getProbability(weights);
    const picked = probabilities[type];
    if (!picked) return null;

    const entity = this.createEntity(type, { ...picked.options }, permanent);
    picked.amount!--;
    if (!permanent) this.#world.pushState(EntitySystem.STATE_CREATE_RANDOM_ENTITY, { entity });
    return entity;
  }
}
