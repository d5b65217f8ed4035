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
  /** Returns the point that the camera shows after the steps that have been prepared so far. */
  readonly getView: () => MapTarget | undefined;
}

const placeOf = (context: StoryContext): string | undefined =>
  context instanceof AdventureTask ? context.locationPath : undefined;

/** Finds the points of the map that the pages of the story name. */
export class MapPointResolver {
  constructor(private readonly options: MapPointOptions) {}

  /** Returns `null` for a point that is not on the map. */
  resolve({ path = HERE, target }: MapTarget, context: StoryContext): MapTarget | null {
    const place = path === NEXT ? this.#placeAfter(context) : path === HERE ? placeOf(context) : path;
    if (!place || !target) return null;
    const point = { path: place, target };
    return this.options.hasPoint(point) ? point : null;
  }

  /**
   * Returns the place of the next task. After the last task of a day, the camera stays where the story has ended, because
   * the day is celebrated there. The next day begins with its own place anyway.
   */
  #placeAfter(context: StoryContext): string | undefined {
    const next = this.options.getNextTask();
    const day = context instanceof AdventureTask ? context.day : undefined;
    return day === undefined || day === next?.day ? next?.locationPath : this.options.getView()?.path;
  }
}
