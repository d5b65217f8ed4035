import type { ScenarioConfig } from '#framework/scenarios/Scenario';
import type { MapTarget } from '../modules/ObjectMetaModule';
import { AdventureTask } from '../tasks/AdventureTask';
import type { ConversationContext } from '../tasks/CompositeConversationProvider';
import type { TaskStep } from '../tasks/TaskConfig';

/** What a scenario is about: the task that has been done, or the scenario's own name. */
export type StoryContext = ConversationContext;

/** Makes the steps that are played from one that is written in a page of the story. */
export type StepBuilder = (step: TaskStep, context: StoryContext) => ScenarioConfig;

/** In pages, the place of the task itself. */
const HERE = '$currentPath';
/** The place of what can be done next. */
export const NEXT = '$nextPath';

export interface MapPointOptions {
  readonly hasPoint: (point: MapTarget) => boolean;
  /** The first one of the day that is left. */
  readonly getNextTask: () => AdventureTask | undefined;
}

/** Finds the points of the map that pages name. */
export class MapPointResolver {
  constructor(private readonly options: MapPointOptions) {}

  /** `null` for a point that is not on the map. */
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
