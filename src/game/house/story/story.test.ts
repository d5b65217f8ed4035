import { expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import type { ScenarioStep } from '#framework/scenarios/Scenario';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { Conversation } from '#game/people/conversations/ConversationProvider';
import { ObjectMetaModule } from '../modules/ObjectMetaModule';
import { AdventureTask } from '../tasks/AdventureTask';
import type { TaskStep } from '../tasks/TaskConfig';
import { conversationSteps } from './conversationSteps';
import { MapPointResolver } from './StoryContext';
import { storySteps } from './storySteps';
import { StoryTeller } from './StoryTeller';

const task = new AdventureTask({
  id: 7,
  entities: [{ entityId: 'gate', entityState: 2 }],
  rewards: [{ type: 'resources', name: 'experience', amount: 5 }],
});
const next = new AdventureTask({ id: 8, entities: [{ entityId: 'bench' }] });

/** Creates a teller with one page, and records the steps that it plays. */
function tellerOf(steps: readonly (readonly TaskStep[])[] | null, known = ['gate/zuza', 'bench/zuza']) {
  const played: ScenarioStep[] = [];
  const note = (step: ScenarioStep) => () => void played.push(step);
  const fail = () => () => Promise.reject(new Error('No such node'));
  const scenarios = new ScenarioManager(
    {
      mapObject: note,
      map: note,
      animation: note,
      ui: note,
      reward: note,
      backdrop: note,
      dialog: note,
      fade: fail,
    },
    new BackdropManager(),
  );
  const objects = new ObjectMetaModule();
  const points = new MapPointResolver({
    hasPoint: ({ path, target }) => known.includes(`${path}/${target}`),
    getNextTask: () => next,
    getView: () => objects.getObject('camera')?.point,
  });
  const say = (context: unknown, index: number): Conversation | null =>
    context === task && index === 0
      ? {
          id: 'hello',
          skippable: false,
          dialogs: [
            {
              translation: 'meta_tasks.1.dialogs.a',
              speaker: 'zuza',
              characters: { zuza: { emotion: 'happy' } },
            },
          ],
        }
      : null;
  const teller = new StoryTeller({
    scenarios,
    getStored: () => null,
    objects: new ValueGetter(objects),
    getPage: (name) => (name === 'page' && steps ? { steps } : null),
    steps: {
      ...storySteps({ points, conversations: { getConversation: say } }),
      ...conversationSteps({ points, conversations: { getConversation: say } }),
    },
  });
  return { played, objects, tell: () => teller.tell('page', task, scenarios.createRun()) };
}

test('people whom a page moves are saved at their new places, even if it is never played', () => {
  const { objects, played, tell } = tellerOf([
    [{ type: 'move-object', target: 'zuza' }],
    [{ type: 'rotate-object', target: 'zuza', options: ['left'] }],
    [{ type: 'move-object', target: 'zuza', options: ['$nextPath'] }],
    [{ type: 'animation-async', target: 'zuza', options: ['sit', 'wave'] }],
  ]);
  tell();
  expect(objects.getObject('zuza')).toEqual({ point: { path: 'bench', target: 'zuza' }, action: 'sit' });
  expect(played).toEqual([]);
});

test('the camera goes on to the next task, but not from the last one of a day', () => {
  const on = (day: number) => new AdventureTask({ id: day, day, entities: [{ entityId: `zone-${day}` }] });
  const points = new MapPointResolver({
    hasPoint: () => true,
    getNextTask: () => on(2),
    getView: () => ({ path: 'feast', target: 'camera' }),
  });
  const placeAfter = (context: AdventureTask | string) =>
    points.resolve({ path: '$nextPath', target: 'camera' }, context)?.path;
  expect([on(1), on(2), task, 'piece'].map(placeAfter)).toEqual(['feast', 'zone-2', 'zone-2', 'zone-2']);
});

test('the steps of a page refer to its task', async () => {
  const { played, tell } = tellerOf([
    [{ type: 'change-object' }],
    [{ type: 'change-object', target: 'door', options: ['3'] }],
    [{ type: 'task-reward' }],
  ]);
  await tell()();
  expect(played).toMatchObject([
    { type: 'map', state: { gate: 2 } },
    { type: 'map', state: { door: 3 } },
    { type: 'ui', action: 'show-ui' },
    { type: 'reward', rewards: task.rewards },
    { type: 'ui', action: 'hide-ui' },
  ]);
});

test('if a step of a page fails, the player still sees the others and the change that they have paid for', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { played, tell } = tellerOf([
    [{ type: 'fade-in', target: 'gone' }],
    [{ type: 'follow-camera', target: 'zuza' }],
    [{ type: 'change-object', target: 'door', options: ['3'] }],
  ]);
  await tell()();
  expect(played).toEqual([
    { type: 'map', state: { door: 3 } },
    { type: 'map', state: { gate: 2 } },
  ]);
  expect(warn.mock.calls.map(([message]) => String(message))).toEqual([
    'Left out of the page page: follow-camera',
    'Left out of the page page: fade-in',
  ]);
  warn.mockRestore();
});

test('the player sees the change that they have paid for, even if nothing is told about it', async () => {
  const { played, tell } = tellerOf(null);
  await tell()();
  expect(played).toEqual([{ type: 'map', state: { gate: 2 } }]);
});

test('a missing talk does not change the screen', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { played, tell } = tellerOf([
    [{ type: 'show-conversation', target: '2' }],
    [{ type: 'show-conversation', target: '1' }],
  ]);
  await tell()();
  expect(played).toMatchObject([
    { type: 'mapObject', target: 'zuza', to: { path: 'gate', target: 'zuza' } },
    { type: 'backdrop', action: 'show' },
    { type: 'dialog', state: 'close', dialog: [{ speech: { speaker: 'zuza' } }] },
    { type: 'backdrop', action: 'hide' },
  ]);
  expect(warn).toHaveBeenCalledWith("No dialogs for target '2'");
});
