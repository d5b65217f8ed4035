import '#engine/testing/device';
import { afterEach, expect, test } from 'vitest';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { newItems } from '#game/testing/newItems';
import { createTournament } from './tournament/createTournament';

afterEach(() => time.setNow(null));

const HOUR = 3_600_000;
test.each([
  [
    'begins when the house is finished, and again when its result has been seen',
    true,
    ['prepare', 'qualification', 'tournament', 'reward', 'qualification', 'tournament'],
  ],
  ['does not begin while it is switched off', false, Array.from({ length: 6 }, () => 'prepare')],
])('a tournament %s', async (_, isOn, expected) => {
  time.setNow(HOUR);
  const eventEmitter = new EventEmitter();
  const house = { hasDay: true };
  const tournament = createTournament({
    items: newItems(),
    eventEmitter,
    hasAvailableDay: () => house.hasDay,
    taskCompleted: new EmitterEvent(new ValueGetter(eventEmitter), 'task'),
    isOn,
  });
  await tournament.init();
  await tournament.afterInit();
  const completeOrder = () => eventEmitter.announce(TaskSystem.STATE_COMPLETE_TASK);
  const acts = [
    completeOrder,
    () => {
      house.hasDay = false;
      eventEmitter.announce('task');
    },
    completeOrder,
    () => time.setNow(2 * HOUR),
    () => isOn && tournament.getState('reward').changeState(),
    completeOrder,
  ];
  const seen: unknown[] = [];
  for (const act of acts) {
    act();
    await settle();
    seen.push(tournament.getCurrentStateKey());
  }
  expect([seen, tournament.isAvailable()]).toEqual([expected, isOn]);
});
