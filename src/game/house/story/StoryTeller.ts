import type { ScenarioProducer } from '#framework/scenarios/Scenario';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import type {
  CompositeConversationProvider,
  ConversationContext,
} from '../../conversations/CompositeConversationProvider';
import type { MapTarget, ObjectMetaModule } from '../../meta-game/house/ObjectMetaModule';
import type { TaskMetaModule } from '../../meta-game/house/TaskMetaModule';
import { AdventureTask } from '../../tasks/AdventureTask';
import type { Reward } from '../../rewards/Reward';
import type { TaskScenario } from '../../tasks/TaskConfig';
import type { MapCameraPresenter } from '../presenters/MapCameraPresenter';
import type { ObjectPresenter } from '../presenters/ObjectPresenter';
import type { TiledMapManager } from '../states/TiledMapManager';
import { storySteps } from './storySteps';

export interface StoryTellerOptions {
  readonly camera: Pick<MapCameraPresenter, 'scrollToTarget' | 'followToTarget' | 'setZoom'>;
  readonly people: Pick<ObjectPresenter, 'spawn' | 'hide' | 'move' | 'rotate'>;
  readonly mapManager: Pick<TiledMapManager, 'change' | 'getPoints'>;
  /** Where everybody is when the player comes back. */
  readonly objects: Pick<ObjectMetaModule, 'changePoint' | 'changeRotate' | 'remove'>;
  readonly tasks: Pick<TaskMetaModule, 'getTasks'>;
  readonly conversations: Pick<CompositeConversationProvider, 'getConversation'>;
  readonly talk: ScenarioProducer<'dialog'>;
  /** The player has got them already, but counts them when they are seen to come. */
  readonly rewards: {
    hold(rewards: readonly Reward[]): void;
    pay(rewards: readonly Reward[]): Promise<void>;
  };
}

/** Plays a step. What it takes from the player belongs to the run. */
export type Tell = (run: ScenarioRun) => unknown;

/** Plays what the pages of the story say: who goes where, what changes, and who says what. */
export class StoryTeller {
  constructor(readonly options: StoryTellerOptions) {}

  /**
   * Makes a scenario ready. Its end is noted at once, so that a game that is killed in the middle of it comes back to
   * that.
   */
  prepare({ steps }: TaskScenario, about: ConversationContext): (run: ScenarioRun) => Promise<void> {
    const story = new Story(this.options, about);
    const groups = steps.map((group) =>
      group.flatMap((step): Tell[] => {
        const prepare = Object.hasOwn(storySteps, step.type) ? storySteps[step.type] : undefined;
        if (!prepare) console.warn(`Not found scenario builder for step: ${step.type}`);
        const tell = prepare?.(step, story);
        return tell ? [tell] : [];
      }),
    );
    return async (run) => {
      for (const group of groups) {
        if (run.isStopped) return;
        await Promise.race([run.stopped, Promise.all(group.map(async (tell) => tell(run)))]);
      }
    };
  }
}

/** A scenario on its way, with what its steps refer to. */
export class Story {
  constructor(
    readonly game: StoryTellerOptions,
    readonly about: ConversationContext,
  ) {}

  get task(): AdventureTask | null {
    return this.about instanceof AdventureTask ? this.about : null;
  }

  /** A point of the map, if there is one of that name at the place. Without a place, that of the task counts. */
  point(target: string, path = '$currentPath'): MapTarget | null {
    const { mapManager, tasks } = this.game;
    const places: Readonly<Record<string, string | undefined>> = {
      $currentPath: this.task?.locationPath,
      $nextPath: tasks.getTasks()[0]?.locationPath,
    };
    const place = Object.hasOwn(places, path) ? places[path] : path;
    if (place === undefined || mapManager.getPoints(place, target).length === 0) return null;
    return { path: place, target };
  }
}
