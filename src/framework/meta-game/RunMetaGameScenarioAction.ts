import type { IGetter } from '#core/getters/IGetter';
import { Action } from '../actions/Action';

export interface RunMetaGameScenarioActionOptions<Scenario> {
  readonly scenarioManager?: { create(scenario: Scenario | null): { run(): Promise<unknown> } };
  readonly scenarioModuleResolver: IGetter<{
    getScenario(key: string, options?: object): Scenario | null;
  } | null>;
  readonly scenario: string | { readonly key: string; readonly options?: object };
}

/** Plays a scenario that the current game knows by name. */
export class RunMetaGameScenarioAction<Scenario> extends Action {
  constructor(private readonly options: RunMetaGameScenarioActionOptions<Scenario>) {
    super();
  }

  override async run(): Promise<unknown> {
    const { scenarioManager, scenarioModuleResolver, scenario } = this.options;
    const { key, options = undefined } = typeof scenario === 'string' ? { key: scenario } : scenario;
    const scenarios = scenarioModuleResolver.get();
    if (!scenarioManager || !scenarios) return undefined;
    return scenarioManager.create(scenarios.getScenario(key, options)).run();
  }
}
