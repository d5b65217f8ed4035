import { Queue } from '#core/Queue';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import { type CompletedTask, TaskMetaModule } from '../modules/TaskMetaModule';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    TaskScenario: TaskScenarioPresenter;
  }
}

/** One part of what the player sees after a task or at the start. The name is for messages to developers. */
export type ScenarioPart = readonly [name: string, play: (run: ScenarioRun) => unknown];

export interface TaskScenarioPresenterOptions {
  /** The emitter of the module "tasks". */
  readonly events: TaskMetaModule['events'];
  readonly createRun: () => ScenarioRun;
  /**
   * Returns what plays when the player enters the house. It begins while the scene is still covered, and waits for the
   * promise before it shows anything.
   */
  readonly createWelcome: (inSight: Promise<void>) => readonly ScenarioPart[];
  /** Returns what plays when missing tasks have been loaded. It waits for the promise, too. */
  readonly createNews: (inSight: Promise<void>) => readonly ScenarioPart[];
  readonly createScenario: (completed: CompletedTask, run: ScenarioRun) => readonly ScenarioPart[];
}

/**
 * Shows the player what a finished task has changed. The promise of `completeTask` resolves when this is over, or the
 * scene is left.
 */
export class TaskScenarioPresenter implements Presenter<{ readonly isWelcome?: boolean }> {
  readonly #options: TaskScenarioPresenterOptions;
  readonly #runs = new Set<ScenarioRun>();
  #uncover = (): void => {};
  readonly #inSight = new Promise<void>((resolve) => (this.#uncover = resolve));
  #isEnabled = true;
  /** Two stories at the same time would close each other's dialogues. */
  readonly #stories = new Queue();

  constructor(options: TaskScenarioPresenterOptions) {
    this.#options = options;
  }

  /** There is no welcome if the scene opens to show a task, because both would play at the same time. */
  async init({ isWelcome = true }: { readonly isWelcome?: boolean } = {}): Promise<void> {
    this.#options.events.on(TaskMetaModule.EVENT_COMPLETE_TASK, this.#show, this);
    this.#options.events.on(TaskMetaModule.EVENT_OPEN_TASKS, this.#tellNews, this);
    if (isWelcome) inBackground(this.play(this.#options.createWelcome(this.#inSight)));
  }

  async run(): Promise<void> {
    this.#uncover();
  }

  /**
   * Ends what is playing. Nothing begins after that, even if `init` follows: the game can end while the scene is still
   * opening.
   */
  release(): void {
    this.#isEnabled = false;
    this.#options.events.remove(TaskMetaModule.EVENT_COMPLETE_TASK, this.#show, this);
    this.#options.events.remove(TaskMetaModule.EVENT_OPEN_TASKS, this.#tellNews, this);
    for (const run of this.#runs) run.stop();
  }

  getEnable(): boolean {
    return this.#isEnabled;
  }

  setEnable(isEnabled: boolean): void {
    this.#isEnabled = isEnabled;
  }

  /** Resolves at the end, or at once if there is nothing to play. */
  async play(scenario: readonly ScenarioPart[]): Promise<void> {
    if (this.#isEnabled && scenario.length > 0) await this.#play(scenario, this.#options.createRun());
  }

  async #show(completed: CompletedTask): Promise<void> {
    const run = this.#options.createRun();
    // Creating the scenario also saves where people are at its end, so it must be done even if the scenario is not
    // played.
    const scenario = this.#options.createScenario(completed, run);
    if (this.#isEnabled) await this.#play(scenario, run);
  }

  /** Calls `createNews` only after the running story has ended, since that story may have told the same news. */
  #tellNews(): Promise<void> {
    return this.#stories.run(async () => {
      const news = this.#isEnabled ? this.#options.createNews(this.#inSight) : [];
      if (news.length > 0) await this.#perform(news, this.#lock(this.#options.createRun()));
    });
  }

  #lock(run: ScenarioRun): ScenarioRun {
    this.#runs.add(run);
    run.lock();
    return run;
  }

  /** Locks the player's touches until the end. */
  #play(scenario: readonly ScenarioPart[], run: ScenarioRun): Promise<void> {
    this.#lock(run);
    return this.#stories.run(() => this.#perform(scenario, run));
  }

  /** If a part fails, the next one is played anyway. */
  async #perform(scenario: readonly ScenarioPart[], run: ScenarioRun): Promise<void> {
    for (const [name, part] of scenario) {
      if (run.isStopped) break;
      try {
        await Promise.race([run.stopped, part(run)]);
      } catch (error) {
        console.warn(`Failed to show: ${name}`, error);
      }
    }
    run.stop();
    this.#runs.delete(run);
  }
}
