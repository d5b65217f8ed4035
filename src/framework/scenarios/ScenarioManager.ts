import type { BackdropManager } from '../ui/backdrop/BackdropManager';
import {
  type Play,
  Scenario,
  type ScenarioProducer,
  type ScenarioProducerKey,
  type ScenarioSource,
} from './Scenario';
import { ScenarioRun } from './ScenarioRun';

export type ScenarioProducers = { readonly [Type in ScenarioProducerKey]?: ScenarioProducer<Type> };

type AnyProducer = (step: object, run: ScenarioRun) => Play;

/** Creates scenarios from their configuration, with one producer for each type of step. */
export class ScenarioManager {
  readonly #producers: ScenarioProducers;
  readonly #backdrop: BackdropManager;
  /** Holds the changes that ended scenarios have left on purpose, such as a dim screen. */
  readonly #left: ScenarioRun;

  constructor(producers: ScenarioProducers, backdrop: BackdropManager) {
    this.#producers = producers;
    this.#backdrop = backdrop;
    this.#left = new ScenarioRun(backdrop);
  }

  /** Creates a run, which several scenarios can share. */
  createRun(): ScenarioRun {
    return new ScenarioRun(this.#backdrop, this.#left);
  }

  getProducer<Type extends ScenarioProducerKey>(type: Type): ScenarioProducers[Type] {
    return this.#producers[type];
  }

  /** Prepares all steps, and throws if one of them cannot be played. */
  createScenario(config: ScenarioSource, run = this.createRun()): Scenario {
    if (!Array.isArray(config)) throw new Error(`Scenario config must be an array: ${typeof config}`);
    return new Scenario(
      config.map((group: ScenarioSource[number]) =>
        group.map((step) => {
          // The compiler has checked the steps and producers where they were written.
          const producers = this.#producers as Readonly<Partial<Record<string, AnyProducer>>>;
          const produce = Object.hasOwn(producers, step.type) && producers[step.type];
          if (!produce) throw new Error(`Not found ScenarioProducer: ${step.type}`);
          return produce(step, run);
        }),
      ),
      run,
    );
  }

  /** Plays a scenario to its end. If it fails, its changes to the screen are undone, and the promise rejects. */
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
