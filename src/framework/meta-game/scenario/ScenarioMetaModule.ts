import type { ScenarioSource } from '../../scenarios/Scenario';
import { BaseMetaModule, type BaseMetaModuleOptions } from '../BaseMetaModule';

export type NamedScenarios = Readonly<Record<string, ScenarioSource>>;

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
  /** Scenarios that are written in code. A loaded scenario replaces the one with the same name. */
  readonly scenarios?: NamedScenarios;
  /** Applied in order, each to the result of the previous one. */
  readonly scenarioKeyResolvers?: readonly ScenarioKeyResolver[];
}

/** The scenarios that can be played by name. Those from files are only known after they have been loaded. */
export class ScenarioMetaModule extends BaseMetaModule {
  readonly #resolvers: readonly ScenarioKeyResolver[];
  readonly #scenarios: Record<string, ScenarioSource>;

  constructor({ scenarios, scenarioKeyResolvers = [], ...options }: ScenarioMetaModuleOptions = {}) {
    super(options);
    this.#scenarios = { ...scenarios };
    this.#resolvers = scenarioKeyResolvers;
  }

  getScenarios(): NamedScenarios {
    return this.#scenarios;
  }

  getScenario(name: string): ScenarioSource | null {
    const resolved = this.#resolvers.reduce((key, resolver) => resolver.resolve(key), name);
    return Object.hasOwn(this.#scenarios, resolved) ? (this.#scenarios[resolved] ?? null) : null;
  }

  setScenario(name: string, scenario: ScenarioSource): void {
    this.#scenarios[name] = scenario;
  }
}
