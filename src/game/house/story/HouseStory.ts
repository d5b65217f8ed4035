import { inBackground } from '#framework/inBackground';
import type { PresenterTable } from '#framework/presenters/Presenters';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import type { Autosave } from '#framework/storage/Autosave';
import type { CompletedTask, TaskMetaModule } from '../../meta-game/house/TaskMetaModule';
import type { TaskScenario as Story } from '../../tasks/TaskConfig';
import type { TaskScenario } from '../presenters/TaskScenarioPresenter';
import type { StoryTeller } from './StoryTeller';

export interface HouseStoryOptions {
  readonly presenters: Required<Pick<PresenterTable, 'TaskMark' | 'UI' | 'UserItem'>>;
  readonly teller: StoryTeller;
  readonly tasks: Pick<TaskMetaModule, 'getTaskDayState' | 'getTaskState' | 'startDay'>;
  readonly autosave: Pick<Autosave, 'save'>;
  /** The pages of the story, by name. */
  readonly getStory: (name: string) => Story | null;
  /** Brings what is said at a moment that belongs to no task. */
  readonly loadTalk: (name: string) => Promise<void>;
}

const ARRIVAL = 'game_start';
const USUAL = 'replace_object';

/** When which page of the story is told. */
export class HouseStory {
  constructor(private readonly options: HouseStoryOptions) {}

  /** Mirta arrives until the first task is done; every day has its own beginning. */
  welcome(): TaskScenario {
    const { day, completedCount, totalCount } = this.options.tasks.getTaskState();
    // Nothing is known of the day yet.
    if (totalCount === 0) return [];
    const isNew = day === 1 && completedCount === 0;
    const arrival: TaskScenario = isNew ? [['arrival', (run) => this.#tell(ARRIVAL, run)]] : [];
    const parts = [...arrival, ...this.#newDay()];
    return parts.length > 0 ? this.#withoutInterface(parts) : [];
  }

  afterTask({ task }: CompletedTask): TaskScenario {
    const { presenters, teller, autosave, getStory } = this.options;
    const story = (task.scenario === undefined ? null : getStory(task.scenario)) ?? getStory(USUAL);
    const tell = story && teller.prepare(story, task);
    return [
      ['save', () => inBackground(autosave.save())],
      ...this.#withoutInterface([
        ...(tell ? ([['story', tell]] as const) : []),
        ['marks', () => presenters.TaskMark.update()],
        ...this.#newDay(),
      ]),
    ];
  }

  #withoutInterface(parts: TaskScenario): TaskScenario {
    const { UI, UserItem, TaskMark } = this.options.presenters;
    return [
      ['hide the interface', () => Promise.all([UI.hide(), TaskMark.hide()])],
      ...parts,
      ['show the interface', () => Promise.all([UI.show(), TaskMark.show()])],
      ['count', () => UserItem.sync()],
    ];
  }

  /** A day that has begun is not begun again. */
  #newDay(): TaskScenario {
    const { tasks } = this.options;
    if (tasks.getTaskDayState().isStarted || tasks.getTaskState().totalCount === 0) return [];
    const { day } = tasks.getTaskState();
    const begin = async (run: ScenarioRun) => {
      tasks.startDay();
      await this.#tell(`start_day_${day}`, run);
    };
    return [['new day', begin]];
  }

  async #tell(name: string, run: ScenarioRun): Promise<void> {
    const { teller, getStory, loadTalk } = this.options;
    const story = getStory(name);
    if (!story) return;
    await loadTalk(name);
    await teller.prepare(story, name)(run);
  }
}
