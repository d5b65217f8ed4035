import { BaseMetaModule, type BaseMetaModuleOptions } from '../BaseMetaModule';

/** What the other fields mean depends on the type. */
export interface ScenarioStep {
  readonly type: string;
  readonly [field: string]: unknown;
}

/** Groups one after another; the steps of a group run together. */
export type Scenario = readonly (readonly ScenarioStep[])[];

/** Can replace the name of a scenario by another one. */
export class ScenarioKeyResolver {
  /** Applies to these names; to all if the list is empty. */
  constructor(private readonly keys: readonly string[] = []) {}

  resolve(name: string): string {
    return name;
  }

  protected isValid(name: string): boolean {
    return this.keys.length === 0 || this.keys.includes(name);
  }
}

export interface ScenarioMetaModuleOptions extends BaseMetaModuleOptions {
  /** Applied in order, each to the result of the previous one. */
  readonly scenarioKeyResolvers?: readonly ScenarioKeyResolver[];
}

/** The scenarios of the game by name, from the moment when their files have been loaded. */
export class ScenarioMetaModule extends BaseMetaModule {
  readonly #resolvers: readonly ScenarioKeyResolver[];
  readonly #scenarios: Record<string, Scenario> = {};

  constructor({ scenarioKeyResolvers = [], ...options }: ScenarioMetaModuleOptions = {}) {
    super(options);
    this.#resolvers = scenarioKeyResolvers;
  }

  getScenarios(): Readonly<Record<string, Scenario>> {
    return this.#scenarios;
  }

  getScenario(name: string): Scenario | null {
    const resolved = this.#resolvers.reduce((key, resolver) => resolver.resolve(key), name);
    return Object.hasOwn(this.#scenarios, resolved) ? (this.#scenarios[resolved] ?? null) : null;
  }

  setScenario(name: string, scenario: Scenario): void {
    this.#scenarios[name] = scenario;
  }
}
