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

/** Seconds of the camera's way. */
const WAY = 1.2;

const USUAL_ZOOM = 50;
/** How close the camera comes, in percent: on a narrow screen it stays closer. */
const zooms: Readonly<Record<Orientations, Readonly<Partial<Record<string, number>>>>> = {
  landscape: { default: USUAL_ZOOM, in: 100, out: 0 },
  portrait: { default: USUAL_ZOOM, in: 100, out: 35 },
};

const orientation = new OrientationGetter();

/** For whoever mends a page. */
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

/** The point to which a step sends somebody: "gate, lott, 2" or, in the place of the task, the one of their name. */
const goalOf = (
  points: MapPointResolver,
  { target, options: [path, name] = [] }: TaskStep,
  context: StoryContext,
) => points.resolve({ path, target: name ?? target }, context);

/**
 * The place that the camera looks at. It comes near to a thing; what can be done next is seen from the usual distance.
 * A moment that belongs to no task begins with a talk, and the camera already leaves room for that.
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

/** The people on the map, and who looks at them. */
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
        // A talk may have moved the camera.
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
            // Often that was all, and the interface stays.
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
