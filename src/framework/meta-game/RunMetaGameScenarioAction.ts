import { Action } from '../actions/Action';
import type { ScenarioManager } from '../scenarios/ScenarioManager';
import type { ScenarioMetaModule } from './scenario/ScenarioMetaModule';

export interface RunMetaGameScenarioActionOptions {
  readonly scenarioManager: Pick<ScenarioManager, 'play'>;
  readonly scenarios: Pick<ScenarioMetaModule, 'getScenario'>;
  readonly scenario: string;
}

/** Plays a scenario that the current game knows by name. */
export class RunMetaGameScenarioAction extends Action {
  constructor(private readonly options: RunMetaGameScenarioActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { scenarioManager, scenarios, scenario } = this.options;
    const config = scenarios.getScenario(scenario);
    if (!config) throw new Error(`Not found scenario: ${scenario}`);
    await scenarioManager.play(config);
  }
}
