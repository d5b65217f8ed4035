import { expect, test, vi } from 'vitest';
import type { Descriptor } from '#core/di/Descriptor';
import { DI } from '#core/di/DI';
import { ObjectFactory } from '#core/di/ObjectFactory';
import { Action } from './Action';
import { ActionCaller } from './ActionCaller';
import { ActionManager } from './ActionManager';

interface SpyOptions {
  did(options: object): unknown;
  text?: string;
}

/** Logs the options that it is built with. */
class SpyAction extends Action {
  constructor(private readonly options: SpyOptions) {
    super();
  }

  override async run(): Promise<unknown> {
    const { did, ...options } = this.options;
    return did(options);
  }
}

const managerOf = (table: Record<string, Descriptor<Action>>) =>
  new ActionManager(new ObjectFactory(new DI(), table));

const spy = (did: SpyOptions['did'], text = 'preset') => DI.instance(SpyAction, { did, text });

/** All events of the manager, in order. */
function heard(manager: ActionManager): unknown[][] {
  const said: unknown[][] = [];
  for (const event of ['beginActions', 'beforeAction', 'afterAction', 'errorAction', 'endActions'] as const)
    manager.events.on(event, (...args: unknown[]) => void said.push([event, ...args]));
  return said;
}

test('an action that rejects: its caller gets the same error, and the manager is idle again', async () => {
  const error = new Error('No money');
  const manager = managerOf({ Reload: spy(() => Promise.reject(error)) });
  const run = manager.run('Reload');
  const said = heard(manager);
  await expect(run).rejects.toBe(error);
  expect(said).toEqual([
    ['beginActions'],
    ['beforeAction', 'Reload'],
    ['errorAction', 'Reload', error],
    ['endActions'],
  ]);
  expect([manager.hasRunAction(), manager.getRunningActions()]).toEqual([false, []]);
});

test('overlapping runs begin and end together, and a failing listener fails only the run that waits for it', async () => {
  let finish = () => {};
  const manager = managerOf({
    LoadMainScene: spy(() => new Promise<void>((resolve) => (finish = resolve))),
    LoadMergeScene: spy(() => null),
  });
  const said = heard(manager);
  manager.events.on(
    'afterAction',
    (name) => name === 'LoadMergeScene' && Promise.reject(new Error('listener')),
  );
  const runs = [manager.run('LoadMainScene'), manager.run('LoadMergeScene')];
  await expect(runs[1]).rejects.toThrow('listener');
  expect([manager.hasRunAction(), manager.getRunningActions()]).toEqual([true, ['LoadMainScene']]);
  finish();
  await runs[0];
  expect(said.map(([event]) => event).filter((event) => /begin|end/.test(event as string))).toEqual([
    'beginActions',
    'endActions',
  ]);
});

test('an unknown name of a document throws at the call, names the place and leaves no trace', () => {
  const manager = managerOf({});
  const said = heard(manager);
  expect(() => manager.runNamed('Lost', 'Page 3')).toThrow(/^Page 3 .* Lost$/);
  expect([said, manager.hasRunAction()]).toEqual([[], false]);
});

test('a replacement made once serves one run, under the name that was asked for', async () => {
  const [own, other] = [vi.fn(), vi.fn()];
  const manager = managerOf({ ShowTaskWindow: spy(own), ShowLevelWindow: spy(other) });
  const said = heard(manager);
  manager.replace('ShowTaskWindow', 'ShowLevelWindow', true);
  await manager.run('ShowTaskWindow');
  await manager.run('ShowTaskWindow');
  expect([other.mock.calls.length, own.mock.calls.length]).toEqual([1, 1]);
  expect(said.flat()).not.toContain('ShowLevelWindow');
});

test('a caller runs the answer to an outcome: what is told over the options of the answer over the table', async () => {
  const did = vi.fn();
  const caller = new ActionCaller<{ show: { playlist?: 'meta' | 'merge' }; plain: null; nothing: null }>({
    actionManager: managerOf({ PlayMusicMetaModule: spy(did), ShowTaskWindow: spy(did) }),
    answers: {
      show: { action: 'PlayMusicMetaModule', options: { playlist: 'meta' } },
      plain: 'ShowTaskWindow',
      nothing: null,
    },
  });
  await caller.run('show', {});
  await caller.run('show', { playlist: 'merge' });
  await caller.run('plain');
  await caller.run('nothing');
  const text = 'preset';
  expect(did.mock.calls.flat()).toEqual([{ playlist: 'meta', text }, { playlist: 'merge', text }, { text }]);
  expect([caller.has('plain'), caller.has('nothing')]).toEqual([true, false]);
});
