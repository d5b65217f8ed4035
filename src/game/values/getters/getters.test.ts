import { child, testRoot } from '#engine/testing/world';
import { expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Label } from '#engine/drawing/Label';
import { Node } from '#engine/nodes/Node';
import { playerItems } from '#framework/testing/playerItems';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { User } from '#framework/user/User';
import { UserManager } from '#framework/user/UserManager';
import { UserSettings } from '#framework/user/UserSettings';
import { CompositePromiseGetter, ObjectEntryPromiseGetter } from './CompositeGetters';
import { MoneyDashMiniTaskConfigGetter } from '#game/events/coin/MoneyDashMiniTaskConfigGetter';
import { ComponentGetter, KeyTargetComponentNodeGetter, NodeEventEmitterGetter } from './NodeGetters';
import { UserItemAmountGetter, UserItemAttributeGetter, UserSettingsGetter } from './PlayerGetters';
import { OfferPayloadGetter } from './ProgressGetters';
import { ButtonCurrentWindowGetter, NodeBeforeTaskCollectionViewGetter } from './SceneGetters';
import { MetaTaskCountGetter } from './TaskGetters';

test('the first value that there is counts, and nobody after it is asked', async () => {
  const never = { get: vi.fn(() => 5) };
  const first = (...values: (number | null)[]) =>
    new CompositePromiseGetter([...values.map((value) => new ValueGetter(value)), never]).get();
  expect([await first(null, 0), never.get.mock.calls.length]).toEqual([0, 0]);
  expect(await first(null)).toBe(5);
  expect(await new CompositePromiseGetter([new ValueGetter(null)]).get()).toBeNull();
  const record = new ObjectEntryPromiseGetter({ id: { get: async () => 'x' }, level: new ValueGetter(3) });
  expect(await record.get()).toEqual({ id: 'x', level: 3 });
});

test('what is read of the player', () => {
  const userManager = new UserManager();
  const locale = new UserSettingsGetter(userManager, 'locale');
  expect(locale.get()).toBeNull();
  const amountOf = (spec: string, name: string) =>
    new UserItemAmountGetter({ userManager, spec, name }).get();
  expect(() => amountOf('resources', 'coin')).toThrow('Not current user');

  const items = playerItems({ spec: 'resources', name: 'coin', amount: 5 }, { spec: 'tags', name: 'payer' });
  const settings = new UserSettings({ service: null as never, settings: { locale: 'ru' } });
  userManager.setCurrentUser(new User({ items, settings }));
  expect(locale.get()).toBe('ru');
  expect([amountOf('resources', 'coin'), amountOf('tags', 'payer'), amountOf('tags', 'lost')]).toEqual([
    5, 0, 0,
  ]);
  const stampOf = (name: string, attribute: string) =>
    new UserItemAttributeGetter({ userManager, spec: 'tags', name, attribute, emptyValue: Infinity }).get();
  expect([stampOf('payer', 'name'), stampOf('payer', 'lost'), stampOf('lost', 'name')]).toEqual([
    'payer',
    Infinity,
    Infinity,
  ]);
});

test.each([
  [undefined, 3],
  [{}, 3],
  [{ active: true }, 1],
  [{ active: false }, 2],
])('tasks that are %o: %d', (taskPredicat, expected) => {
  const taskModule = { getTasks: () => [{}, { scenarioStart: 'now' }, {}], canExecuteTask: hasScenario };
  const getter = new MetaTaskCountGetter({
    taskMetaModuleGetter: new ValueGetter(taskModule),
    taskPredicat,
  });
  expect(getter.get()).toBe(expected);
});

const hasScenario = ({ scenarioStart }: { scenarioStart?: string }) => scenarioStart !== undefined;

test('an offer contains what its product does, if it has one', () => {
  const getter = new OfferPayloadGetter({ payload: { coins: 1 } });
  expect([getter.get(), getter.get({ payload: { product: { payload: 5 } } })]).toEqual([{ coins: 1 }, 5]);
});

test('the tasks of the coin event are for players of a level', () => {
  const sets = new MoneyDashMiniTaskConfigGetter({
    rawConfigGetter: new ValueGetter(
      [5, 15].map((userLevel) => ({ key: `${userLevel}`, userLevel, tasks: [50] })),
    ),
    userLevelGetter: new ValueGetter(14),
  }).get();
  expect(sets.map(({ key, set }) => [key, set.condition.check()])).toEqual([
    ['5', true],
    ['15', false],
  ]);
  const [task] = sets[0]!.set.collection.getTasks();
  expect([task?.isValidEvent('CHARGE_COINS'), task?.isValidEvent('MERGE')]).toEqual([true, false]);
});

test('a place is found by its key, and its component says where that is', () => {
  const root = testRoot();
  const [hidden, shown, chest] = ['hidden', 'shown', 'chest'].map((name) => child(root, name));
  hidden!.active = false;
  for (const node of [hidden!, shown!]) node.addComponent(TargetComponent, { key: 'toolbox' });
  shown!.need(TargetComponent).target = chest!;
  const find = (active?: boolean) =>
    new KeyTargetComponentNodeGetter(new ValueGetter(root), 'toolbox', active).get();
  expect([find(), find(true), find(false)]).toEqual([hidden, chest, hidden]);
  expect(() => new ComponentGetter(Label, root).get()).toThrow('Not found component by Label');
  expect(() => new ComponentGetter(Label, 'Canvas/lost').get()).toThrow('Not found Node by "Canvas/lost"');
});

test('whoever listens to a node as to an emitter can stop it again', async () => {
  const node = new Node();
  const [heard, owner] = [vi.fn(), {}];
  const emitter = () => new NodeEventEmitterGetter(node).get();
  emitter().on('drop', heard, owner);
  await emitter().emit('drop', 5);
  emitter().remove(null, null, owner);
  await emitter().emit('drop', 6);
  expect(heard.mock.calls).toEqual([[5]]);
});

test('the first button that can be seen', () => {
  const [complete, play] = [new Node('complete'), new Node('play')];
  complete.active = false;
  const controls: Readonly<Record<string, { node: Node }>> = {
    complete: { node: complete },
    play: { node: play },
  };
  const window = { getLayout: () => ({ getControl: (key: string) => controls[key] ?? null }) };
  const find = (...keys: string[]) => new ButtonCurrentWindowGetter(new ValueGetter(window), keys).get();
  expect([find('lost', 'complete', 'play'), find('complete')]).toEqual([play, null]);
});

test.each([
  ['the last order is complete', true, 2, 'chest'],
  ['the last order is not', false, 2, null],
  ['another one has changed since', true, 0, null],
])('the list of orders is scrolled to what stands before it: %s', (_, isActive, updatedAt, expected) => {
  const root = new Node();
  child(child(root, 'chest'), 'lid');
  child(root, 'empty');
  const orders = [{ updatedAt: 1 }, { isActive, updatedAt }] as never;
  const view = { node: child(root, 'orders'), getTasks: () => orders };
  expect(new NodeBeforeTaskCollectionViewGetter(view).get()?.name ?? null).toBe(expected);
});
