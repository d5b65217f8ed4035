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
  /** Leaves rewards out of the counters until they are celebrated. */
  readonly holdRewards: (rewards: readonly Reward[]) => void;
  /** The conversations that do not belong to a task. */
  readonly conversations: Pick<ConversationProvider<never>, 'load'>;
  /** Opens windows that the player should see next, such as that of the daily reward. */
  readonly offer: (occasion: Occasion) => Promise<unknown>;
}

/**
 * The reason for offering a window: the player has entered the house, or has done a task, the last one of a day, or the
 * very last one.
 */
export type Occasion = 'home' | 'task' | 'day' | 'end';

/** Pages that do not follow a task: the arrival, the beginning of a day, and the request for a piece from the board. */
export type Opening = 'arrival' | 'day' | 'piece';

const USUAL = 'replace_object';
const beginningOf = (day: number) => `start_day_${day}`;

const waitFor = (inSight: Promise<void>): ScenarioPart => ['curtain', () => inSight];

/** Decides which page of the story is told at which moment, and what is celebrated in between. */
export class HouseStory {
  /**
   * Whether the texts of a page could not be loaded in time. This page and those after it are then told at the next
   * visit, so that the player does not have to wait.
   */
  #isPutOff = false;

  constructor(private readonly options: HouseStoryOptions) {}

  /** Returns what plays when the player enters the house. */
  welcome(inSight: Promise<void>): readonly ScenarioPart[] {
    this.#isPutOff = false;
    // The tasks of the day are not loaded yet.
    if (this.options.tasks.getTaskState().totalCount === 0) return [];
    const news = this.news(inSight, this.#newLevel());
    return [...(news.length > 0 ? news : [waitFor(inSight)]), this.#offer('home')];
  }

  /**
   * Returns the pages that have not been told yet. Before the first task is done, Mirta explains it again at each
   * visit.
   */
  news(inSight: Promise<void>, before: readonly ScenarioPart[] = []): readonly ScenarioPart[] {
    const pages = [...this.#due('arrival'), ...this.#due('day'), ...this.#due('piece')];
    const parts = this.#join(before, pages);
    return parts.length > 0 ? this.#withoutInterface([waitFor(inSight), ...parts]) : [];
  }

  /**
   * Returns what plays after a task. People whom its page moves are saved at their new places at once, even if the page
   * is never played.
   */
  afterTask({ task, isCompletedDay }: CompletedTask, run: ScenarioRun): readonly ScenarioPart[] {
    const { teller, tasks, autosave, holdRewards } = this.options;
    const isEnd = isCompletedDay && !tasks.getTaskDayState().isAvailable;
    const level = this.#newLevel();
    if (isCompletedDay)
      holdRewards(tasks.getCollection(CollectionKeys.Base).getCompletedTaskState()?.rewards ?? []);
    return [
      ['save', () => inBackground(autosave.save())],
      ...this.#withoutInterface([
        ['story', teller.tell(task.scenario ?? USUAL, task, run, USUAL)],
        this.#play('marks', [[{ type: 'marks', action: 'marks-update' }]]),
        ...this.#join(
          [...level, ...(isCompletedDay ? [this.#play('day', storyScenarios.dayReward)] : [])],
          [...this.#due('day'), ...this.#due('piece')],
        ),
      ]),
      this.#offer(isEnd ? 'end' : isCompletedDay ? 'day' : 'task'),
    ];
  }

  /** With `anew`, the page is told even if the player has seen it before. */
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

  /** The interface, which celebrations bring back, leaves again only if there are pages to tell after them. */
  #join(celebrations: readonly ScenarioPart[], pages: readonly ScenarioPart[]): readonly ScenarioPart[] {
    if (celebrations.length === 0 || pages.length === 0) return [...celebrations, ...pages];
    return [...celebrations, this.#play('back to the story', backToStory), ...pages];
  }

  #withoutInterface(parts: readonly ScenarioPart[]): readonly ScenarioPart[] {
    return [
      this.#play('hide the interface', storyScenarios.hideUI),
      ...parts,
      this.#play('show the interface', storyScenarios.showUI),
    ];
  }

  /**
   * Returns the celebration of a new level. If the game is killed before it, the level is celebrated at the next visit.
   */
  #newLevel(): readonly ScenarioPart[] {
    const { userLevel, holdRewards, scenarios } = this.options;
    if (!userLevel.hasLevelUp()) return [];
    holdRewards(userLevel.getInfo().prev?.rewards ?? []);
    const celebrate = async (run: ScenarioRun) => {
      // The story of another task may have celebrated the level already.
      if (!userLevel.hasLevelUp()) return;
      userLevel.resetState();
      await scenarios.createScenario(storyScenarios.levelUp, run).run();
    };
    return [['level', celebrate]];
  }

  #due(opening: Opening): readonly ScenarioPart[] {
    return !this.#isPutOff && this.#isDue(opening) ? [this.#opening(opening)] : [];
  }

  /**
   * Whether the page has to be told now. A day begins only once, and no day begins after the last one that is
   * available.
   */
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

  /** The page that asks for a piece from the board. */
  get #piece(): string | undefined {
    return this.options.tasks.getCollection(CollectionKeys.Delivery).getCurrentTask()?.scenarioStart;
  }

  #opening(opening: Opening): ScenarioPart {
    const { tasks, conversations, teller } = this.options;
    const day = beginningOf(tasks.getTaskState().day);
    // A player who has seen the arrival by taxi before only hears again what to do first.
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
      // The player has done a task before the end of the arrival, and needs no introduction to the day.
      if (opening === 'arrival' && hasDoneTask(tasks.getTaskState())) tasks.startDay();
    };
    return [opening, begin];
  }
}
