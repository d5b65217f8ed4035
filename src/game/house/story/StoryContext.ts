import type { ScenarioConfig } from '#framework/scenarios/Scenario';
import type { MapTarget } from '../modules/ObjectMetaModule';
import { AdventureTask } from '../tasks/AdventureTask';
import type { ConversationContext } from '../tasks/CompositeConversationProvider';
import type { TaskStep } from '../tasks/TaskConfig';

/** The subject of a scenario: the task that has been done, or the name of the scenario. */
export type StoryContext = ConversationContext;

/** Converts a step of a written page into the steps that are played. */
export type StepBuilder = (step: TaskStep, context: StoryContext) => ScenarioConfig;

/** Stands for the place of the task in written pages. */
const HERE = '$currentPath';
/** Stands for the place of the next task in written pages. */
export const NEXT = '$nextPath';

export interface MapPointOptions {
  readonly hasPoint: (point: MapTarget) => boolean;
  /** Returns the first open task of the day. */
  readonly getNextTask: () => AdventureTask | undefined;
}

/** Finds the points of the map that the pages of the story name. */
export class MapPointResolver {
  constructor(private readonly options: MapPointOptions) {}

  /** Returns `null` for a point that is not on the map. */
  resolve({ path = HERE, target }: MapTarget, context: StoryContext): MapTarget | null {
    const task =
      path === NEXT
        ? this.options.getNextTask()
        : path === HERE && context instanceof AdventureTask
          ? context
          : undefined;
    const place = path === HERE || path === NEXT ? task?.locationPath : path;
    if (!place || !target) return null;
    const point = { path: place, target };
    return this.options.hasPoint(point) ? point : null;
  }
}
