import { OrientationGetter, type Orientations } from '#framework/getters/OrientationGetter';
import { isWindowStep } from '#framework/scenarios/producers/flow';
import type { ScenarioConfig, ScenarioStep } from '#framework/scenarios/Scenario';
import type { WrittenTarget } from '#framework/scenarios/TargetResolver';
import { HEROINE } from '../figures/heroine';
import { AdventureTask } from '../tasks/AdventureTask';
import type { TaskStep } from '../tasks/TaskConfig';
import { companyAtWork, companyOf } from './company';
import type { Conversations } from './conversationSteps';
import { type MapPointResolver, NEXT, type StepBuilder, type StoryContext } from './StoryContext';

/** Seconds for which the camera moves. */
const WAY = 1.2;

const USUAL_ZOOM = 50;
/** The zooms in percent. On a narrow screen, the camera stays closer. */
const zooms: Readonly<Record<Orientations, Readonly<Partial<Record<string, number>>>>> = {
  landscape: { default: USUAL_ZOOM, in: 100, out: 0 },
  portrait: { default: USUAL_ZOOM, in: 100, out: 35 },
};

const orientation = new OrientationGetter();

/** The place of a page for messages to its writers. */
const placeOf = (context: StoryContext): string =>
  `The story of ${context instanceof AdventureTask ? `the task "${context.name}"` : context}`;

export interface StoryStepOptions {
  readonly points: MapPointResolver;
  readonly conversations: Conversations;
}

const one = (step: ScenarioStep): ScenarioConfig => [[step]];
const secondsOf = (text: string | undefined): number | undefined =>
  text === undefined ? undefined : Number(text);
const listOf = (text: string | undefined): readonly WrittenTarget[] =>
  text?.split(',').map((written) => ({ written })) ?? [];

/**
 * Returns the point to which a step sends a person. "gate, lott, 2" names it; otherwise it is the point with the
 * person's name at the place of the task.
 */
const goalOf = (
  points: MapPointResolver,
  { target, options: [path, name] = [] }: TaskStep,
  context: StoryContext,
) => points.resolve({ path, target: name ?? target }, context);

/**
 * Moves the camera to a place. It comes close to an object, but shows the place of the next task from the usual
 * distance. A page without a task begins with a talk, for which the camera leaves room.
 */
function lookAt(
  { points, conversations }: StoryStepOptions,
  { target: path, options: [name, duration = String(WAY)] = [] }: TaskStep,
  context: StoryContext,
): ScenarioConfig {
  const target = points.resolve({ path, target: name }, context);
  const look = { type: 'mapCamera', target, duration: Number(duration) } as const;
  if (!target || name !== 'camera' || path === NEXT) return one(look);
  if (context instanceof AdventureTask) return one({ ...look, near: companyAtWork(points, context, path) });
  const talk = conversations.getConversation(context, 0);
  return one({
    ...look,
    near: companyOf(talk?.dialogs ?? [], (who) => points.resolve({ path, target: who }, context)),
  });
}

const input =
  (action: 'wait' | 'lock' | 'unlock' | 'attach' | 'detach'): StepBuilder =>
  ({ target }) =>
    one({ type: 'input', action, targets: listOf(target) });

const report =
  (event: string): StepBuilder =>
  ({ target: name, options: [step] = [] }) =>
    one({ type: 'event', event, data: { name, step } });

const fade =
  (opacity: number): StepBuilder =>
  ({ target, options: [duration] = [] }) =>
    target ? one({ type: 'fade', target: { written: target }, opacity, duration: secondsOf(duration) }) : [];

const animation =
  (sync: boolean): StepBuilder =>
  ({ target: written, options = [] }) =>
    written ? options.map((name) => [{ type: 'animation', target: { written }, animation: name, sync }]) : [];

const layers =
  (action: 'show-ui' | 'hide-ui' | 'sync-ui'): StepBuilder =>
  ({ options = [] }) =>
    one({ type: 'ui', action, targets: options });

/** Steps that move people, objects and the camera on the map. */
const onMap = ({ points, conversations }: StoryStepOptions) =>
  ({
    'move-camera': (step, context) =>
      step.options?.[0] === undefined
        ? one({ type: 'mapCamera', target: step.target ?? null, duration: WAY })
        : lookAt({ points, conversations }, step, context),
    'follow-camera': ({ target }) => one({ type: 'mapCamera', target: target ?? null, follow: true }),
    zoom: ({ options: [name = 'default', duration = String(WAY)] = [] }) =>
      one({
        type: 'mapCamera',
        zoom: zooms[orientation.get()][name] ?? USUAL_ZOOM,
        duration: Number(duration),
      }),
    'spawn-object': (step, context) =>
      step.target
        ? [
            [{ type: 'mapObject', target: step.target, enabled: true }],
            [{ type: 'mapObject', target: step.target, to: goalOf(points, step, context) }],
          ]
        : [],
    'move-object': (step, context) =>
      step.target
        ? one({
            type: 'mapObject',
            target: step.target,
            to: goalOf(points, step, context),
            duration: secondsOf(step.options?.[2]),
          })
        : [],
    'hide-object': ({ target }) => (target ? one({ type: 'mapObject', target, enabled: false }) : []),
    'rotate-object': (step, context) => {
      const direction = goalOf(points, step, context) ?? step.options?.[0];
      return step.target && direction ? one({ type: 'mapObject', target: step.target, direction }) : [];
    },
    'change-object': ({ target, options: [state] = [] }, context) => {
      if (target && state) return one({ type: 'map', state: { [target]: Number.parseInt(state, 10) } });
      if (!(context instanceof AdventureTask) || !context.hasEntityStates) return [];
      const place = points.resolve({ target: 'camera' }, context);
      const near = companyAtWork(points, context);
      return [
        // The camera may have moved during a talk.
        place ? [{ type: 'mapCamera', target: place, near, duration: WAY / 2 }] : [],
        [{ type: 'map', state: context.entityStates }],
      ];
    },
  }) satisfies Readonly<Record<string, StepBuilder>>;

/** The steps with which the pages of the story are written. */
export const storySteps = (options: StoryStepOptions) =>
  ({
    ...onMap(options),
    animation: animation(true),
    'animation-async': animation(false),
    'fade-in': fade(255),
    'fade-out': fade(0),
    'show-picture': ({ target = '', options = [] }) =>
      one({ type: 'picture', action: 'show-picture', target, options }),
    'hide-picture': () => one({ type: 'picture', action: 'hide-picture' }),
    'show-cinema': () => one({ type: 'cinema', action: 'show-cinema' }),
    'hide-cinema': () => one({ type: 'cinema', action: 'hide-cinema' }),
    'show-ui': layers('show-ui'),
    'hide-ui': layers('hide-ui'),
    'sync-ui': layers('sync-ui'),
    'show-force-ui': () => one({ type: 'ForceUI', action: 'show-force-ui' }),
    'hide-force-ui': () => one({ type: 'ForceUI', action: 'hide-force-ui' }),
    'marks-hide': (_, context) =>
      one({
        type: 'marks',
        action: 'marks-hide',
        taskId: context instanceof AdventureTask ? context.id : undefined,
      }),
    'marks-update': () => one({ type: 'marks', action: 'marks-update' }),
    'task-reward': (_, context) =>
      context instanceof AdventureTask && context.rewards.length > 0
        ? [
            [{ type: 'ui', action: 'show-ui', targets: ['UI'] }],
            [
              {
                type: 'reward',
                rewards: context.rewards,
                from: { path: context.locationPath, target: HEROINE },
              },
            ],
            // The story does not wait for this: the page often ends here, and the interface is then shown again at once.
            [{ type: 'ui', action: 'hide-ui', targets: ['UI'], sync: false }],
          ]
        : [],
    highlight: ({ target, options: [group, isTouchable] = [] }) =>
      one({
        type: 'highlight',
        action: 'highlight',
        targets: listOf(target),
        ...(group && { group }),
        ...(isTouchable !== undefined && { input: isTouchable === 'true' }),
      }),
    unhighlight: ({ target }) => one({ type: 'highlight', action: 'unhighlight', targets: listOf(target) }),
    cursor: ({ target: action, options: [place, state = 'tap'] = [] }) =>
      one({
        type: 'cursor',
        cursor: 'cursor',
        action: action === 'hide' ? 'hide' : 'show',
        state,
        ...(place && { path: [[{ written: place }]] }),
      }),
    'wait-input': input('wait'),
    'lock-input': input('lock'),
    'unlock-input': input('unlock'),
    'attach-input': input('attach'),
    'detach-input': input('detach'),
    'show-backdrop': () => one({ type: 'backdrop', action: 'show' }),
    'hide-backdrop': () => one({ type: 'backdrop', action: 'hide' }),
    window: ({ target: action = '' }) => {
      if (!isWindowStep(action)) throw new Error(`No window does this: ${action}`);
      return one({ type: 'window', action });
    },
    'new-task': (_, context) =>
      context instanceof AdventureTask
        ? [
            [{ type: 'ui', action: 'show-ui', targets: ['UI'] }],
            [{ type: 'tasks', action: 'new-task', task: context, target: 'tasks' }],
            [{ type: 'ui', action: 'hide-ui', targets: ['UI'], sync: false }],
          ]
        : [],
    'second-wait': ({ target = '0' }) => one({ type: 'wait', time: target }),
    'run-action': ({ target: action }, context) =>
      action ? one({ type: 'action', named: { action, place: placeOf(context) } }) : [],
    'tutorial-begin': report('tutorial_start'),
    'tutorial-step': report('tutorial_step'),
    'tutorial-end': report('tutorial_end'),
  }) satisfies Readonly<Record<string, StepBuilder>>;
