import type { TextKey } from '#framework/i18n/TextKeys';
import type { Reward } from '#game/player/Reward';

export const TypeTask = {
  /** A task that belongs to a day. */
  Adventure: 'adventure',
  /** A task that needs a piece from the board. */
  MetaEntity: 'meta-entity',
} as const;
export type TypeTask = (typeof TypeTask)[keyof typeof TypeTask];

/** The collections of tasks. The progress of each is saved under its key. */
export const CollectionKeys = {
  /** The tasks of the day. */
  Base: 'base',
  /** The tasks of type "meta-entity". */
  Delivery: 'delivery',
} as const;
export type CollectionKeys = (typeof CollectionKeys)[keyof typeof CollectionKeys];

/** An amount of a user item; `type` is its spec. */
export interface PriceEntry {
  readonly type: string;
  readonly name: string;
  readonly amount: number;
}

/** An object of the map that a task changes. */
export interface TaskEntity {
  /** The id of the object. */
  readonly entityId?: string;
  /** Its state after the task. */
  readonly entityState?: number;
  /** The point of the map where the task is marked. */
  readonly location?: string;
}

export interface AdventureTaskFields {
  readonly type?: TypeTask;
  readonly id: number;
  /** Missing for tasks of type "meta-entity". */
  readonly day?: number;
  readonly parentIds?: readonly number[];
  readonly name?: TextKey;
  readonly icon?: string;
  readonly scenario?: string;
  readonly scenarioStart?: string;
  readonly price?: readonly PriceEntry[];
  readonly rewards?: readonly Reward[];
  readonly entities?: readonly TaskEntity[];
}

/** A task of the house, which changes objects on the map. */
export class AdventureTask {
  readonly type: TypeTask;
  readonly id: number;
  readonly day: number | undefined;
  /** The ids of the tasks that must be done before this one. */
  readonly parentIds: readonly number[];
  /** The translation key of the title. */
  readonly name: TextKey;
  readonly icon: string | undefined;
  /** The page of the story that is played when the task is done. */
  readonly scenario: string | undefined;
  /** The page of the story that is played when the task is offered. */
  readonly scenarioStart: string | undefined;
  readonly price: readonly PriceEntry[];
  readonly rewards: readonly Reward[];
  readonly entities: readonly TaskEntity[];

  constructor({
    type = TypeTask.Adventure,
    id,
    day,
    parentIds = [],
    name = '',
    icon,
    scenario,
    scenarioStart,
    price = [],
    rewards = [],
    entities = [],
  }: AdventureTaskFields) {
    this.type = type;
    this.id = id;
    this.day = day;
    this.parentIds = parentIds;
    this.name = name;
    this.icon = icon;
    this.scenario = scenario;
    this.scenarioStart = scenarioStart;
    this.price = price;
    this.rewards = rewards;
    this.entities = entities;
  }

  /** The states of objects after the task, by object id. */
  get entityStates(): Readonly<Record<string, number>> {
    return Object.fromEntries(
      this.entities.flatMap(({ entityId, entityState }) =>
        entityId === undefined || entityState === undefined ? [] : [[entityId, entityState]],
      ),
    );
  }

  get hasEntityStates(): boolean {
    return Object.keys(this.entityStates).length > 0;
  }

  /** The place of the task's mark on the map. */
  get locationPath(): string | undefined {
    const [first] = this.entities;
    return first?.location ?? first?.entityId;
  }
}
