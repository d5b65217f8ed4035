import { comparisons } from '#core/data/comparisons';
import type { Entity } from '../entities/Entity';
import { BaseFinder, type EntityTest } from './BaseFinder';
import type { ComponentCondition, EntityQuery } from './EntityQuery';

/** Properties of an item type from the catalogue. */
export interface EntityFacts {
  readonly level?: number;
  readonly entityLine?: string;
  readonly isMaxLevel?: boolean;
  readonly isGenerator?: boolean;
  readonly isChest?: boolean;
  readonly isResource?: boolean;
}

export interface ByConfigEntityFinderOptions {
  /** Without it, queries for flags, levels and lines find nothing. */
  entityInfoProducer?: { getEntityConfig(type: string): EntityFacts | null | undefined };
}

/** Finds items of the board by their components and by the properties of their type in the catalogue. */
export class ByConfigEntityFinder extends BaseFinder<Entity, EntityQuery> {
  readonly #info: NonNullable<ByConfigEntityFinderOptions['entityInfoProducer']>;

  constructor({ entityInfoProducer = { getEntityConfig: () => null } }: ByConfigEntityFinderOptions = {}) {
    super();
    this.#info = entityInfoProducer;
  }

  protected override hasComponent(entity: Entity, key: string): boolean {
    return entity.hasEnabledComponent(key);
  }

  protected override getTests(query: EntityQuery): EntityTest<Entity>[] {
    const { components = [], templates = [], level = {}, line } = query;
    const tests = super.getTests(query);
    const ask = (test: (facts: EntityFacts) => boolean) =>
      tests.push(({ type }) => {
        const facts = this.#info.getEntityConfig(type);
        return facts != null && test(facts);
      });

    if (components.length > 0)
      tests.push((entity) => components.every((condition) => isMet(condition, entity)));
    if (templates.length > 0) ask((facts) => templates.every((flag) => facts[flag] === true));
    if (Object.keys(level).length > 0) ask((facts) => isWithin(facts.level, level));
    if (line) ask(({ entityLine }) => entityLine === line);
    return tests;
  }
}

function isMet(condition: ComponentCondition, entity: Entity): boolean {
  const { key, enabled, fieldCondition = {} } = condition;
  if (!key) throw new Error(`No key: ${JSON.stringify(condition)}`);
  const component = entity.getEnabledComponent(key);
  if ((component !== null) !== enabled) return false;
  return (
    component === null ||
    Object.entries(fieldCondition).every(
      ([path, { value, valueFromField, operator }]) =>
        Object.hasOwn(comparisons, operator) &&
        comparisons[operator](
          read(component, path),
          value ?? (valueFromField ? read(component, valueFromField) : undefined),
        ),
    )
  );
}

const read = (from: object, path: string): unknown =>
  path
    .split('.')
    .reduce<unknown>((value, name) => (value == null ? undefined : Reflect.get(Object(value), name)), from);

function isWithin(level = NaN, { lt, lte, gt, gte }: NonNullable<EntityQuery['level']>): boolean {
  if (lt) return level < lt;
  if (lte) return level <= lte;
  if (gt) return level > gt;
  return gte ? level >= gte : false;
}
