import { ifInTime } from '#framework/ifInTime';
import { inBackground } from '#framework/inBackground';
import type { ScenarioConfig } from '#framework/scenarios/Scenario';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import type { Autosave } from '#framework/storage/Autosave';
import { hasDoneTask } from '#game/actions/ConditionConfig';
import type { ConversationProvider } from '#game/people/conversations/ConversationProvider';
import type { Reward } from '#game/player/Reward';
import type { UserLevelMetaModule } from '#game/rewards/levels/UserLevelMetaModule';
import type { CompletedTask, TaskMetaModule } from '../modules/TaskMetaModule';
import type { ScenarioPart } from '../presenters/TaskScenarioPresenter';
import { CollectionKeys } from '../tasks/AdventureTask';
import { backToStory, storyScenarios } from './storyScenarios';
import type { StoryTeller } from './StoryTeller';

declare module '#core/di/Services' {
  interface Services {
    HouseStory: HouseStory;
  }
}

export interface HouseStoryOptions {
  readonly teller: Pick<StoryTeller, 'tell'>;
  readonly scenarios: ScenarioManager;
  readonly tasks: Pick<
    TaskMetaModule,
    'getCollection' | 'getTaskDayState' | 'getTaskState' | 'startDay' | 'startTask'
  >;
  readonly userLevel: Pick<UserLevelMetaModule, 'getInfo' | 'hasLevelUp' | 'resetState'>;
  readonly autosave: Pick<Autosave, 'save'>;
  /** The counters of the scene leave out what is still to be celebrated. */
  readonly counters: {
    hold(rewards: readonly Reward[]): void;
    sync(): Promise<void>;
  };
  /** What is said at moments that belong to no task. */
  readonly conversations: Pick<ConversationProvider<never>, 'load'>;
  /** Opens windows that wait for the player, such as that of the daily reward. */
  readonly offer: (occasion: Occasion) => Promise<unknown>;
}

/** What has just happened: the player has come home, or has done a task, the last one of a day, or the last there is. */
export type Occasion = 'home' | 'task' | 'day' | 'end';

/** What is told without a task: the arrival, the beginning of a day, and why the board is to make a piece. */
export type Opening = 'arrival' | 'day' | 'piece';

const USUAL = 'replace_object';
const beginningOf = (day: number) => `start_day_${day}`;

const waitFor = (inSight: Promise<void>): ScenarioPart => ['curtain', () => inSight];

/** When which page of the story is told, and what is celebrated in between. */
export class HouseStory {
  /**
   * The words of a page have not come: it is told at the next visit, and so is what comes after it. The player does not
   * wait for that.
   */
  #isPutOff = false;

  constructor(private readonly options: HouseStoryOptions) {}

  /** What the player sees on coming home. */
  welcome(inSight: Promise<void>): readonly ScenarioPart[] {
    this.#isPutOff = false;
    // Nothing is known of the day yet.
    if (this.options.tasks.getTaskState().totalCount === 0) return [];
    const news = this.news(inSight, this.#newLevel());
    return [...(news.length > 0 ? news : [waitFor(inSight)]), this.#offer('home')];
  }

  /** Mirta arrives before the first day begins; until its first task is done, she says again what it is about. */
  news(inSight: Promise<void>, before: readonly ScenarioPart[] = []): readonly ScenarioPart[] {
    const parts = [...before, ...this.#due('arrival'), ...this.#due('day'), ...this.#due('piece')];
    return parts.length > 0 ? this.#withoutInterface([waitFor(inSight), ...parts]) : [];
  }

  /** Who moves in the task's page is there from now on, whether it is played or not. */
  afterTask({ task, isCompletedDay }: CompletedTask, run: ScenarioRun): readonly ScenarioPart[] {
    const { teller, tasks, autosave, counters } = this.options;
    const isEnd = isCompletedDay && !tasks.getTaskDayState().isAvailable;
    const level = this.#newLevel();
    if (isCompletedDay)
      counters.hold(tasks.getCollection(CollectionKeys.Base).getCompletedTaskState()?.rewards ?? []);
    return [
      ['save', () => inBackground(autosave.save())],
      ...this.#withoutInterface([
        ['story', teller.tell(task.scenario ?? USUAL, task, run, USUAL)],
        this.#play('marks', [[{ type: 'marks', action: 'marks-update' }]]),
        ...level,
        ...(isCompletedDay ? [this.#play('day', [...storyScenarios.dayReward, ...backToStory])] : []),
        // Whatever could not be shown.
        ['counters', () => counters.sync()],
        ...this.#due('day'),
        ...this.#due('piece'),
      ]),
      this.#offer(isEnd ? 'end' : isCompletedDay ? 'day' : 'task'),
    ];
  }

  /** `anew` also if it has been told. */
  open(opening: Opening, anew = false): readonly ScenarioPart[] {
    const parts = anew ? [this.#opening(opening)] : this.#due(opening);
    return parts.length > 0 ? this.#withoutInterface(parts) : [];
  }

  #offer(occasion: Occasion): ScenarioPart {
    return ['windows', () => this.options.offer(occasion)];
  }

  #play(name: string, config: ScenarioConfig): ScenarioPart {
    return [name, (run) => this.options.scenarios.createScenario(config, run).run()];
  }

  #withoutInterface(parts: readonly ScenarioPart[]): readonly ScenarioPart[] {
    return [
      this.#play('hide the interface', storyScenarios.hideUI),
      ...parts,
      this.#play('show the interface', storyScenarios.showUI),
    ];
  }

  /** A game that is killed before the celebration makes up for it when the player comes home. */
  #newLevel(): readonly ScenarioPart[] {
    const { userLevel, counters, scenarios } = this.options;
    if (!userLevel.hasLevelUp()) return [];
    counters.hold(userLevel.getInfo().prev?.rewards ?? []);
    const celebrate = async (run: ScenarioRun) => {
      // Another task has been done meanwhile, and its story has celebrated the level.
      if (!userLevel.hasLevelUp()) return;
      userLevel.resetState();
      await scenarios.createScenario([...storyScenarios.levelUp, ...backToStory], run).run();
    };
    return [['level', celebrate]];
  }

  #due(opening: Opening): readonly ScenarioPart[] {
    return !this.#isPutOff && this.#isDue(opening) ? [this.#opening(opening)] : [];
  }

  /** A day that has begun is not begun again; after the last one, the others are not open yet. */
  #isDue(opening: Opening): boolean {
    const { tasks } = this.options;
    const state = tasks.getTaskState();
    if (opening === 'arrival')
      return state.totalCount > 0 && (!hasDoneTask(state) || (state.day === 1 && !this.#isDayTold));
    if (opening === 'piece')
      return Boolean(this.#piece) && !tasks.getCollection(CollectionKeys.Delivery).isStarted();
    const { isStarted, isAvailable } = tasks.getTaskDayState();
    return !isStarted && isAvailable && state.totalCount > 0;
  }

  get #isDayTold(): boolean {
    return this.options.tasks.getCollection(CollectionKeys.Base).isTold;
  }

  /** The page about the piece that the board is to make. */
  get #piece(): string | undefined {
    return this.options.tasks.getCollection(CollectionKeys.Delivery).getCurrentTask()?.scenarioStart;
  }

  #opening(opening: Opening): ScenarioPart {
    const { tasks, conversations, teller } = this.options;
    const day = beginningOf(tasks.getTaskState().day);
    // Who knows the way of the taxi only hears what the day is about.
    const arrival = this.#isDayTold ? day : 'game_start';
    const page = { arrival, day, piece: this.#piece }[opening];
    const begin = async (run: ScenarioRun) => {
      if (!page || this.#isPutOff) return;
      const hasWords = await ifInTime(conversations.load(page).then(() => true));
      if (run.isStopped) return;
      this.#isPutOff = !hasWords;
      if (this.#isPutOff) return;
      if (opening === 'day') tasks.startDay();
      if (opening === 'piece') tasks.startTask(CollectionKeys.Delivery);
      await teller.tell(page, page, run)();
      // The player has not waited for the arrival, and knows what the day is about.
      if (opening === 'arrival' && hasDoneTask(tasks.getTaskState())) tasks.startDay();
    };
    return [opening, begin];
  }
}
