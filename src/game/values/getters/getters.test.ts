import { expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Label } from '#engine/drawing/Label';
import { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
import { playerItems } from '#framework/testing/playerItems';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { User } from '#framework/user/User';
import { UserManager } from '#framework/user/UserManager';
import { UserSettings } from '#framework/user/UserSettings';
import { CompositePromiseGetter } from './CompositePromiseGetter';
import { ComponentGetter, KeyTargetComponentNodeGetter } from './NodeGetters';
import { UserSettingsGetter } from './UserSettingsGetter';
import { ButtonCurrentWindowGetter } from './windowGetters';

test('the first existing value is returned, and the getters after it are not called', async () => {
  const never = { get: vi.fn(() => 5) };
  const first = (...values: (number | null)[]) =>
    new CompositePromiseGetter([...values.map((value) => new ValueGetter(value)), never]).get();
  expect([await first(null, 0), never.get.mock.calls.length]).toEqual([0, 0]);
  expect(await first(null)).toBe(5);
  expect(await new CompositePromiseGetter([new ValueGetter(null)]).get()).toBeNull();
});

test('returns a setting of the present player, and nothing before the sign-in', () => {
  const userManager = new UserManager();
  const locale = new UserSettingsGetter(userManager, 'locale');
  expect(locale.get()).toBeNull();
  const settings = new UserSettings({ service: null as never, settings: { locale: 'ru' } });
  userManager.setCurrentUser(new User({ items: playerItems(), settings }));
  expect(locale.get()).toBe('ru');
});

test('a target is found by its key', () => {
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

test('returns the first visible button', () => {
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
