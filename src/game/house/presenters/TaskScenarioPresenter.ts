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

/** Something that the player is shown. The name is for messages to developers. */
export type ScenarioPart = readonly [name: string, play: (run: ScenarioRun) => unknown];

export interface TaskScenarioPresenterOptions {
  /** The emitter of the module "tasks". */
  readonly events: TaskMetaModule['events'];
  readonly createRun: () => ScenarioRun;
  /** When the player comes home. It begins while the scene is still covered, and waits until it is in sight. */
  readonly createWelcome: (inSight: Promise<void>) => readonly ScenarioPart[];
  /** When tasks have come that were missing. It waits until the scene is in sight, too. */
  readonly createNews: (inSight: Promise<void>) => readonly ScenarioPart[];
  readonly createScenario: (completed: CompletedTask, run: ScenarioRun) => readonly ScenarioPart[];
}

/** Shows the player what a finished task has changed. The task counts as done when that is over, or the scene is left. */
export class TaskScenarioPresenter implements Presenter<{ readonly isWelcome?: boolean }> {
  readonly #options: TaskScenarioPresenterOptions;
  readonly #runs = new Set<ScenarioRun>();
  #uncover = (): void => {};
  readonly #inSight = new Promise<void>((resolve) => (this.#uncover = resolve));
  #isEnabled = true;
  /** Two stories at once would close each other's dialogues. */
  readonly #stories = new Queue();

  constructor(options: TaskScenarioPresenterOptions) {
    this.#options = options;
  }

  /** Who comes to see a task done is not welcomed: the two would play at once. */
  async init({ isWelcome = true }: { readonly isWelcome?: boolean } = {}): Promise<void> {
    this.#options.events.on(TaskMetaModule.EVENT_COMPLETE_TASK, this.#show, this);
    this.#options.events.on(TaskMetaModule.EVENT_OPEN_TASKS, this.#tellNews, this);
    if (isWelcome) inBackground(this.play(this.#options.createWelcome(this.#inSight)));
  }

  async run(): Promise<void> {
    this.#uncover();
  }

  /** Ends what plays. It also holds before `init`: the game can be over while the scene is still opening. */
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

  /** Resolves when it is over; at once if there is nothing to play. */
  async play(scenario: readonly ScenarioPart[]): Promise<void> {
    if (this.#isEnabled && scenario.length > 0) await this.#play(scenario, this.#options.createRun());
  }

  async #show(completed: CompletedTask): Promise<void> {
    const run = this.#options.createRun();
    // Also when it is not played, it notes where everybody is at its end.
    const scenario = this.#options.createScenario(completed, run);
    if (this.#isEnabled) await this.#play(scenario, run);
  }

  /** What is new is asked for when its turn has come: the story before it may have told that. */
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

  /** The player cannot touch anything meanwhile. */
  #play(scenario: readonly ScenarioPart[], run: ScenarioRun): Promise<void> {
    this.#lock(run);
    return this.#stories.run(() => this.#perform(scenario, run));
  }

  /** A part that fails does not keep the next from playing. */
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
