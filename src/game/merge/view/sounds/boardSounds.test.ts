import { expect, test } from 'vitest';
import type { PushedStateName } from '#board/entities/State';
import { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { Task } from '#board/tasks/Task';
import { TestBoard } from '#board/testing/TestBoard';
import { entityMatcher } from '../../items/EntityQuery';
import { boardSounds } from './boardSounds';
import { sound } from './sounds';

/** Returns a function that sets a state and returns the sounds that are played for it. */
function openEars(table = boardSounds(entityMatcher(new ByConfigEntityFinder()))) {
  const played: string[] = [];
  const sounds = table.map((row) => row((name) => played.push(name)));
  return async (state: PushedStateName<unknown>, ...records: unknown[]): Promise<readonly string[]> => {
    const { world } = new TestBoard();
    world.pushState(state, records);
    for (const sound of sounds) for (const { animation } of sound.build(world).flat()) await animation.run();
    return played.splice(0);
  };
}

test('there is a sound for each order that becomes complete, but not for those that already were', async () => {
  const hear = openEars();
  const rings = async (...tasks: Task[]) =>
    (await hear(TaskSystem.STATE_UPDATE_TASKS, { tasks, entities: [] })).length;
  const [first, second] = [1, 2].map((id) => new Task({ id, type: 'base', group: 0, parts: { ruby: id } }));
  const count = (ruby: number) => [first!, second!].forEach((task) => task.updateState({ ruby }));
  count(1);
  expect(await rings(first!, second!)).toBe(0);
  count(2);
  expect(await rings(second!)).toBe(1);
  expect(await rings(first!, second!)).toBe(0);
  count(0);
  expect(await rings(first!, second!)).toBe(0);
  count(1);
  expect(await rings(first!, second!)).toBe(1);
});

const { factory } = new TestBoard('', {
  entities: {
    chest: { components: { activation: { activated: true } } },
    bubble: { components: { lock: { type: 'bubble' } } },
  },
});
const unlocked = (type: string, lock: string) => ({ entity: factory.create(type), lock: { type: lock } });

test.each([
  ['a tap', EmitSystem.STATE_EMIT, [{ trigger: 'emitAuto' }, { trigger: 'emitOnTap' }], ['generator1']],
  ['an automatic emit', EmitSystem.STATE_EMIT, [{ trigger: 'emitAuto' }], []],
  ['a bubble', LockSystem.STATE_UNLOCK, [unlocked('a1', 'bubble')], ['bubbleBurst']],
  ['a bubble with its item', RemoveSystem.STATE, [{ entity: factory.create('bubble') }], ['bubbleBurst']],
  ['an open chest', LockSystem.STATE_UNLOCK, [unlocked('chest', 'delayTimer')], ['chestOpen']],
  ['another item that has waited', LockSystem.STATE_UNLOCK, [unlocked('a1', 'delayTimer')], []],
  ['a full generator', LockSystem.STATE_UNLOCK, [unlocked('gen', 'lockByChargeSpend')], ['restoreGenerator']],
  [
    'a full generator and a bubble at once',
    LockSystem.STATE_UNLOCK,
    [unlocked('gen', 'lockByChargeSpend'), unlocked('a1', 'bubble')],
    ['bubbleBurst', 'restoreGenerator'],
  ],
])('the sounds for %s', async (_, state, records, expected) => {
  expect(await openEars()(state, ...records)).toEqual(expected);
});

test('a sound of a higher priority replaces the others of its state, unless its function returns null', async () => {
  const loud = (name: 'order' | null) => [
    sound(RemoveSystem.STATE, 'preventMerge', { sound: () => name, priority: 1 }),
  ];
  expect(await openEars(loud('order'))(RemoveSystem.STATE, {})).toEqual(['order']);
  expect(await openEars(loud(null))(RemoveSystem.STATE, {})).toEqual(['preventMerge']);
});
