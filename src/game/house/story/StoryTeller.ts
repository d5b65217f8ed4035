import type { IGetter } from '#core/getters/IGetter';
import type {
  Play,
  Scenario,
  ScenarioConfig,
  ScenarioProducer,
  ScenarioSource,
} from '#framework/scenarios/Scenario';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import { describeTarget } from '#framework/scenarios/TargetResolver';
import type { ObjectMetaModule } from '../modules/ObjectMetaModule';
import { AdventureTask } from '../tasks/AdventureTask';
import type { TaskScenario, TaskStep } from '../tasks/TaskConfig';
import type { StepBuilder, StoryContext } from './StoryContext';

declare module '#framework/scenarios/Scenario' {
  interface ScenarioSteps {
    /** "build" plays a page of the story, "run" a scenario of the module "scenario". */
    scenario: { action: 'build' | 'run'; scenario: string; data?: StoryContext };
  }
}

export interface StoryTellerOptions {
  readonly scenarios: Pick<ScenarioManager, 'createScenario'>;
  readonly getStored: (name: string) => ScenarioSource | null;
  readonly getPage: (name: string) => TaskScenario | null;
  readonly steps: Readonly<Record<string, StepBuilder>>;
  readonly objects: IGetter<ObjectMetaModule>;
}

/** Plays the pages of the story. */
export class StoryTeller {
  constructor(private readonly options: StoryTellerOptions) {}

  produce: ScenarioProducer<'scenario'> = ({ action, scenario, data }, run) => {
    if (action === 'build') return this.tell(scenario, data ?? scenario, run);
    if (action !== 'run') return () => {};
    const { scenarios, getStored } = this.options;
    const config = getStored(scenario);
    if (!config) console.warn(`Not found scenario: ${scenario}`);
    const played = scenarios.createScenario(config ?? [], run);
    return () => played.run();
  };

  /**
   * Prepares a page, and returns a function that plays it. The new places of people are saved at once, so that they are
   * right even if the game is killed or the page is never played. If a step fails, it is left out.
   */
  tell(name: string, context: StoryContext, run: ScenarioRun, otherwise = 'default'): Play {
    const { getPage, scenarios } = this.options;
    const page = getPage(name) ?? getPage(otherwise);
    let isWhole = page !== null;
    const leaveOut = ({ type }: TaskStep, error: unknown) => {
      isWhole = false;
      console.warn(`Left out of the page ${name}: ${type}`, error);
    };
    const prepare = (step: TaskStep): Play => {
      try {
        const scenario = this.prepare(step, context, run);
        return () => scenario.run().catch((error: unknown) => leaveOut(step, error));
      } catch (error) {
        leaveOut(step, error);
        return () => {};
      }
    };
    const groups = page?.steps.map((group) => group.map(prepare)) ?? [];
    return async () => {
      for (const group of groups) await Promise.all(group.map((play) => play()));
      if (isWhole || !(context instanceof AdventureTask)) return;
      // If a step has failed, or there is no page, the player must still see the change that they have paid for.
      await scenarios.createScenario([[{ type: 'map', state: context.entityStates }]], run).run();
    };
  }

  /** Prepares a single step. */
  prepare(step: TaskStep, context: StoryContext, run: ScenarioRun): Scenario {
    const config = this.#build(step, context);
    this.#note(config);
    return this.options.scenarios.createScenario(config, run);
  }

  #build(step: TaskStep, context: StoryContext): ScenarioConfig {
    const { steps } = this.options;
    const build = Object.hasOwn(steps, step.type) ? steps[step.type] : undefined;
    if (build) return build(step, context);
    console.warn(`Not found scenario builder for step: ${step.type}`);
    return [];
  }

  /** Saves the positions, directions and animations that people have after the step. */
  #note(config: ScenarioConfig): void {
    const objects = this.options.objects.get();
    const steps = config.flat();
    for (const step of steps) {
      if (step.type === 'mapObject') {
        const { target: who, enabled, to, direction } = step;
        if (enabled) objects.create(who);
        if (enabled === false) objects.remove(who);
        if (to !== undefined) objects.changePoint(who, to ?? undefined);
        objects.changeRotate(who, direction);
      }
      const view = step.type === 'mapCamera' && !step.follow && step.target;
      if (typeof view === 'object' && view) objects.changePoint('camera', view);
    }
    const action = steps.find((step) => step.type === 'animation');
    if (action) objects.changeAction(describeTarget(action.target), action.animation);
  }
}
