/** What is asked of an entity. An empty query means any. */
export interface ComponentQuery {
  readonly type?: string;
  readonly enabledComponents?: readonly string[];
  /** That the entity lacks, or has switched off. */
  readonly disabledComponents?: readonly string[];
  /** Whether all that is asked of the components must hold; else the first question alone decides. */
  readonly compositeComponentsCondition?: boolean;
}

export type EntityTest<Candidate> = (entity: Candidate) => boolean;

/** Finds entities, alive or saved, that a table describes. */
export abstract class BaseFinder<
  Candidate extends { readonly type: string },
  Query extends ComponentQuery = ComponentQuery,
> {
  /** Queries stand in tables and are asked for cell after cell, so each is read once. */
  readonly #known = new WeakMap<Query, EntityTest<Candidate>>();

  find(entities: readonly Candidate[], query: Query): Candidate | null {
    return entities.find(this.#match(query)) ?? null;
  }

  filter(entities: readonly Candidate[], query: Query): Candidate[] {
    return entities.filter(this.#match(query));
  }

  protected abstract hasComponent(entity: Candidate, key: string): boolean;

  /** The questions of the query, the weightiest first. */
  protected getTests({ enabledComponents = [], disabledComponents = [] }: Query): EntityTest<Candidate>[] {
    const tests: EntityTest<Candidate>[] = [];
    if (enabledComponents.length > 0)
      tests.push((entity) => enabledComponents.every((key) => this.hasComponent(entity, key)));
    if (disabledComponents.length > 0)
      tests.push((entity) => !disabledComponents.some((key) => this.hasComponent(entity, key)));
    return tests;
  }

  #match(query: Query): EntityTest<Candidate> {
    let match = this.#known.get(query);
    if (!match) {
      const { type, compositeComponentsCondition } = query;
      const tests = this.getTests(query);
      const deciding = compositeComponentsCondition ? tests : tests.slice(0, 1);
      match = (entity) => (!type || entity.type === type) && deciding.every((test) => test(entity));
      this.#known.set(query, match);
    }
    return match;
  }
}
