import { expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import type { Descriptor } from '#core/di/Descriptor';
import { ObjectFactory } from '#core/di/ObjectFactory';
import { Action, type ActionOptions } from './Action';
import { ActionCaller, type ActionCallerRow } from './ActionCaller';
import { ActionManager } from './ActionManager';

interface SpyOptions extends ActionOptions {
  did(options: object): unknown;
  text?: string;
}

/** Hands over what it was built with. */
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

/** Everything the manager says, in order. */
function heard(manager: ActionManager): unknown[][] {
  const said: unknown[][] = [];
  for (const event of ['beginActions', 'beforeAction', 'afterAction', 'errorAction', 'endActions'])
    manager.events.on(event, (...args: unknown[]) => void said.push([event, ...args]));
  return said;
}

test('an action that rejects: its caller gets the same error, and the manager is idle again', async () => {
  const error = new Error('No money');
  const manager = managerOf({ Buy: spy(() => Promise.reject(error)) });
  const run = manager.run('Buy');
  const said = heard(manager);
  await expect(run).rejects.toBe(error);
  expect(said).toEqual([
    ['beginActions'],
    ['beforeAction', 'Buy'],
    ['errorAction', 'Buy', error],
    ['endActions'],
  ]);
  expect([manager.hasRunAction(), manager.getRunningActions()]).toEqual([false, []]);
});

test('overlapping runs begin and end together, and a failing listener fails only the run that waits for it', async () => {
  let finish = () => {};
  const manager = managerOf({
    Slow: spy(() => new Promise<void>((resolve) => (finish = resolve))),
    Quick: spy(() => null),
  });
  const said = heard(manager);
  manager.events.on('afterAction', (name) => name === 'Quick' && Promise.reject(new Error('listener')));
  const runs = [manager.run('Slow'), manager.run('Quick')];
  await expect(runs[1]).rejects.toThrow('listener');
  expect([manager.hasRunAction(), manager.getRunningActions()]).toEqual([true, ['Slow']]);
  finish();
  await runs[0];
  expect(said.map(([event]) => event).filter((event) => /begin|end/.test(event as string))).toEqual([
    'beginActions',
    'endActions',
  ]);
});

test('an unknown name throws at the call and leaves no trace', () => {
  const manager = managerOf({});
  const said = heard(manager);
  expect(() => manager.run('Lost')).toThrow(new Error('Lost must be InstanceBuilderDI'));
  expect([said, manager.hasRunAction()]).toEqual([[], false]);
});

test('a replacement made once serves one run, under the name that was asked for', async () => {
  const [own, other] = [vi.fn(), vi.fn()];
  const manager = managerOf({ Own: spy(own), Other: spy(other) });
  const said = heard(manager);
  manager.replace('Own', 'Other', true);
  await manager.run('Own');
  await manager.run('Own');
  expect([other.mock.calls.length, own.mock.calls.length]).toEqual([1, 1]);
  expect(said.flat()).not.toContain('Other');
});

test('a caller runs the first row of a key: call over presets over table', async () => {
  const did = vi.fn();
  const key = Symbol('card');
  const actions: ActionCallerRow[] = [
    [key, 'Show', { text: 'row' }],
    [key, 'Lost'],
    ['nothing'],
    ['plain', 'Show'],
  ];
  const caller = new ActionCaller({ actionManager: managerOf({ Show: spy(did) }), actions });
  await caller.run(key);
  await caller.run(key, { text: 'call' });
  await caller.run('plain');
  await caller.run('nothing');
  await caller.run('unknown');
  expect(did.mock.calls.flat()).toEqual([{ text: 'row' }, { text: 'call' }, { text: 'preset' }]);
  expect([caller.has('nothing'), caller.has('unknown')]).toEqual([true, false]);
});
