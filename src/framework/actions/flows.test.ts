import { expect, test, vi } from 'vitest';
import type { Descriptor } from '#core/di/Descriptor';
import { DI, type ServiceTable } from '#core/di/DI';
import { ObjectFactory } from '#core/di/ObjectFactory';
import type { ActionCondition } from '../conditions/ICondition';
import type { Action } from './Action';
import { answers } from './ActionCaller';
import { ActionManager } from './ActionManager';
import { ActionQueue } from './ActionQueue';
import { ConditionalAction } from './ConditionalAction';
import { FunctionAction } from './FunctionAction';
import { LimitedSequenceAction } from './LimitedSequenceAction';
import { proxy, ProxyAction } from './ProxyAction';
import { sequence, SequenceAction } from './SequenceAction';

const services: ServiceTable = {
  SequenceAction: DI.partial(SequenceAction, { actionManager: DI.cfg('ActionManager'), di: DI.self() }),
  ProxyAction: DI.partial(ProxyAction, { actionManager: DI.cfg('ActionManager') }),
};

/** An action manager for a table of actions. */
function start(table: Record<string, Descriptor<Action>>): ActionManager {
  const factory = DI.singleton(ObjectFactory<Action>, DI.self(), DI.raw(table));
  const di = new DI({
    ...services,
    ActionFactory: factory,
    ActionManager: DI.singleton(ActionManager, DI.cfg('ActionFactory')),
  });
  return di.create('ActionManager');
}

/** An action that calls a function with its options. */
const action = (fn: (options: object) => unknown) =>
  DI.instance((options: object) => new FunctionAction(() => fn(options)), {});

const asked = (answer: boolean | Promise<boolean>) =>
  ({ check: vi.fn(() => answer) }) satisfies ActionCondition;

test('a sequence hands its run options to every step and ends at the first that fails', async () => {
  const notes: unknown[] = [];
  const failure = new Error('offline');
  const manager = start({
    ShowTaskWindow: action((options) => notes.push(options)),
    LoadMainScene: action(() => Promise.reject(failure)),
    ShowLevelWindow: action(() => notes.push('last')),
    StartGame: sequence(
      DI.from('ProxyAction', { action: 'ShowTaskWindow', text: 'preset', actionOptions: { own: 1 } }),
      proxy('LoadMainScene'),
      proxy('ShowLevelWindow'),
    ),
    Start: sequence(),
  });
  const failed = vi.fn();
  manager.events.on(ActionManager.EVENT_ERROR_ACTION, failed);
  const reward = { items: [DI.instance(FunctionAction, () => 5)] };
  await expect(manager.call('StartGame', { reward, text: 'run' })).rejects.toBe(failure);
  expect(notes).toEqual([{ reward, text: 'run', own: 1 }]);
  expect(failed.mock.calls.map(([name]: unknown[]) => name)).toEqual([
    'LoadMainScene',
    'step:1',
    'StartGame',
  ]);
  await manager.run('Start');
});

test('a condition chooses the answer, which is told what the run was', async () => {
  const notes: unknown[] = [];
  const conditional = (condition: ActionCondition) =>
    DI.instance(ConditionalAction, {
      condition: DI.raw(condition),
      caller: answers(ConditionalAction, { true: 'ShowDayUpWindow', false: null }),
    });
  const manager = start({
    ShowDayUpWindow: action((options) => notes.push(options)),
    LoadMergeScene: conditional(asked(Promise.resolve(true))),
    Reload: conditional(asked(false)),
  });
  await manager.run('Reload');
  await manager.call('LoadMergeScene', { text: 'run' });
  expect(notes).toEqual([{ text: 'run' }]);
});

test.each([
  ['the first that may', 1, false, [2]],
  ['all that may', 9, false, [2, 3, 4]],
  ['none after the one that ends it', 9, true, [2, 3]],
])('a limited sequence runs %s', async (_, actionLimit, breakQueue, expected) => {
  const runs: number[] = [];
  const entry = (run: number) => ({ action: new FunctionAction(() => runs.push(run)) });
  const config = [{ ...entry(1), condition: asked(false) }, entry(2), { ...entry(3), breakQueue }, entry(4)];
  await new LimitedSequenceAction({ actionLimit, config }).run();
  expect(runs).toEqual(expected);
});

test('a queue takes as many names as it may, but asks every condition', async () => {
  const [add, last] = [vi.fn(), asked(true)];
  const actionQueue = [
    { action: 'Start' as const, condition: asked(false) },
    { action: 'StartGame' as const },
    { action: 'Reload' as const, condition: last },
  ];
  const actionQueuePresenter = { get: () => ({ add }) };
  await new ActionQueue({ actionQueuePresenter, actionQueue, actionLimit: 1 }).run();
  expect([add.mock.calls, last.check.mock.calls.length]).toEqual([[['StartGame']], 1]);
});
