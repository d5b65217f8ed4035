import { afterEach, expect, test, vi } from 'vitest';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { MockTournamentService } from '#framework/tournament/MockTournamentService';
import { newItems } from '#game/testing/newItems';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { createTournament } from './tournament/createTournament';

afterEach(() => {
  time.setNow(null);
  vi.restoreAllMocks();
});

const HOUR = 3_600_000;

async function start(hasAvailableDay: () => boolean, isOn = true) {
  time.setNow(HOUR);
  const eventEmitter = new EventEmitter();
  const taskCompleted = new EmitterEvent(new ValueGetter(eventEmitter), 'task');
  const tournament = createTournament({
    items: newItems(),
    eventEmitter,
    hasAvailableDay,
    taskCompleted,
    isOn,
  });
  await tournament.init();
  await tournament.afterInit();
  return { tournament, eventEmitter };
}

test.each([
  [
    'begins when the house is finished, and again when its result has been seen',
    true,
    ['prepare', 'qualification', 'tournament', 'reward', 'qualification', 'tournament'],
  ],
  ['does not begin while it is switched off', false, Array.from({ length: 6 }, () => 'prepare')],
])('a tournament %s', async (_, isOn, expected) => {
  const house = { hasDay: true };
  const { tournament, eventEmitter } = await start(() => house.hasDay, isOn);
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

test('a tournament that has been announced begins at its time', async () => {
  const status = { active: true, beginTime: 2 * HOUR, endTime: 3 * HOUR };
  vi.spyOn(MockTournamentService.prototype, 'getStatus').mockReturnValue(status);
  const { tournament } = await start(() => false);
  expect(tournament.getCurrentStateKey()).toBe('prepare');
  time.setNow(2 * HOUR);
  await settle();
  expect(tournament.getCurrentStateKey()).toBe('qualification');
});
