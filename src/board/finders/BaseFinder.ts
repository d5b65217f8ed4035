/** Conditions for the components of an entity. Without any, every entity fits. */
export interface ComponentQuery {
  readonly type?: string;
  readonly enabledComponents?: readonly string[];
  /** Keys of components that must be missing or disabled. */
  readonly disabledComponents?: readonly string[];
  /** Whether all conditions must hold. Otherwise only the first one that is given counts. */
  readonly compositeComponentsCondition?: boolean;
}

export type EntityTest<Candidate> = (entity: Candidate) => boolean;

/** Finds the entities, on the board or in a saved one, that fit a query. */
export abstract class BaseFinder<
  Candidate extends { readonly type: string },
  Query extends ComponentQuery = ComponentQuery,
> {
  /** The tests of each query. Queries are constants, and are tested against every cell. */
  readonly #known = new WeakMap<Query, EntityTest<Candidate>>();

  find(entities: readonly Candidate[], query: Query): Candidate | null {
    return entities.find(this.#match(query)) ?? null;
  }

  filter(entities: readonly Candidate[], query: Query): Candidate[] {
    return entities.filter(this.#match(query));
  }

  protected abstract hasComponent(entity: Candidate, key: string): boolean;

  /** Returns the conditions of the query, the most important one first. */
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
