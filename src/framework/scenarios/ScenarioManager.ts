import type { BackdropManager } from '../ui/backdrop/BackdropManager';
import { type Play, Scenario, type ScenarioProducer, type ScenarioSource, type StepType } from './Scenario';
import { ScenarioRun } from './ScenarioRun';

export type ScenarioProducers = { readonly [Type in StepType]?: ScenarioProducer<Type> };

type AnyProducer = (step: object, run: ScenarioRun) => Play;

/** Plays scenarios. Each type of step has its producer. */
export class ScenarioManager {
  readonly #producers: ScenarioProducers;
  readonly #backdrop: BackdropManager;
  /** What ended scenarios have left behind on purpose. */
  readonly #left: ScenarioRun;

  constructor(producers: ScenarioProducers, backdrop: BackdropManager) {
    this.#producers = producers;
    this.#backdrop = backdrop;
    this.#left = new ScenarioRun(backdrop);
  }

  /** For scenarios that belong together. */
  createRun(): ScenarioRun {
    return new ScenarioRun(this.#backdrop, this.#left);
  }

  getProducer<Type extends StepType>(type: Type): ScenarioProducers[Type] {
    return this.#producers[type];
  }

  /** Makes all steps ready, and throws if one cannot be played. */
  createScenario(config: ScenarioSource, run = this.createRun()): Scenario {
    if (!Array.isArray(config)) throw new Error(`Scenario config must be an array: ${typeof config}`);
    return new Scenario(
      config.map((group: ScenarioSource[number]) =>
        group.map((step) => {
          // Which step belongs to which producer has been checked where both were written.
          const producers = this.#producers as Readonly<Partial<Record<string, AnyProducer>>>;
          const produce = Object.hasOwn(producers, step.type) && producers[step.type];
          if (!produce) throw new Error(`Not found ScenarioProducer: ${step.type}`);
          return produce(step, run);
        }),
      ),
      run,
    );
  }

  /** Plays a scenario to its end. One that fails gives the screen back to the player, and rejects. */
  async play(config: ScenarioSource): Promise<void> {
    const run = this.createRun();
    try {
      await this.createScenario(config, run).run();
      run.end();
    } catch (error) {
      run.stop();
      throw error;
    }
  }
}
