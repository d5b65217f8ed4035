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
  /** Lasts as long as the scene, and holds what ended scenarios have left on purpose, such as a dim screen. */
  #scene: ScenarioRun;

  constructor(producers: ScenarioProducers, backdrop: BackdropManager) {
    this.#producers = producers;
    this.#backdrop = backdrop;
    this.#scene = new ScenarioRun(backdrop);
  }

  /** Creates a run, which several scenarios can share. */
  createRun(): ScenarioRun {
    return new ScenarioRun(this.#backdrop, this.#scene);
  }

  getProducer<Type extends ScenarioProducerKey>(type: Type): ScenarioProducers[Type] {
    return this.#producers[type];
  }

  /**
   * Prepares all steps, and throws if one of them cannot be played. Without a run, later scenarios can undo its changes
   * at once.
   */
  createScenario(config: ScenarioSource, run = this.#scene): Scenario {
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

  /**
   * Plays a scenario, and returns whether the player has stayed until its end. If it fails, its changes to the screen are
   * undone, and the promise rejects.
   */
  async play(config: ScenarioSource): Promise<boolean> {
    const run = this.createRun();
    try {
      await this.createScenario(config, run).run();
      run.end();
      return !run.isStopped;
    } catch (error) {
      run.stop();
      throw error;
    }
  }

  /** Called when the player leaves the scene. Everything that plays there ends, and all changes are undone. */
  leaveScene(): void {
    this.#scene.stop();
    this.#scene = new ScenarioRun(this.#backdrop);
  }
}
