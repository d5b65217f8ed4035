import { afterEach, expect, test, vi } from 'vitest';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { StateMetaModule } from '#framework/meta-game/states/StateMetaModule';
import { TimerState } from '#framework/meta-game/states/TimerState';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { RewardsHandler } from '#game/rewards/RewardsHandler';
import { newItems } from '#game/testing/newItems';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { claimCoinTarget } from './coin/claimCoinTarget';
import { createMoneyDash } from './coin/createMoneyDash';
import { EventMoneyDashConfig } from './coin/EventMoneyDashConfig';

afterEach(() => time.setNow(null));

const HOUR = 3_600_000;
/** Returns a moment in January 2026, which begins on a Thursday. */
const on = (day: number, hour = 12) => Date.UTC(2026, 0, day, hour);
const [SUNDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY] = [4, 6, 7, 8, 9, 10] as const;

async function open({
  at = on(WEDNESDAY),
  level = 5,
  neededCoins = 2000,
  saved = undefined as object | undefined,
} = {}) {
  time.setNow(at);
  const items = newItems();
  items.add({ spec: 'resources', name: 'level', amount: level - 1 });
  const house = Object.assign(new EventEmitter(), { neededCoins });
  const moneyDash = createMoneyDash({
    items,
    getConfig: () => EventMoneyDashConfig,
    getNeededCoins: () => house.neededCoins,
    tasksOpened: new EmitterEvent(new ValueGetter(house), 'open'),
  });
  await moneyDash.init(saved);
  await moneyDash.afterInit();
  const take = vi.fn();
  const rewards = new RewardsHandler({ entities: { take } });
  const collect = async (amount: number) => {
    moneyDash.getState('active').emitMetaTaskEvent('CHARGE_COINS', amount);
    await settle();
  };
  const claim = async () => {
    const names = claimCoinTarget(moneyDash, rewards).map(({ name }) => name);
    await settle();
    return names;
  };
  const state = () => moneyDash.getCurrentStateKey();
  return { items, house, moneyDash, state, collect, claim, take };
}

/** Moves the clock forward by an hour at a time, since each countdown starts the next one. */
async function moveTo(moment: number) {
  for (let next = time.now(); next < moment; await settle())
    time.setNow((next = Math.min(next + HOUR, moment)));
}

test('the rewards of the event are items that exist', () => {
  const names = EventMoneyDashConfig.rewards.flat().map(({ name }) => name);
  expect(names.filter((name) => !Object.hasOwn(MergeEntityConfig, name))).toEqual([]);
  for (const { tasks } of EventMoneyDashConfig.sets)
    expect(tasks).toHaveLength(EventMoneyDashConfig.rewards.length);
});

test('a week of the event, for a player who opens every window', async () => {
  const { moneyDash, state } = await open({ at: on(SUNDAY) });
  const seen: unknown[] = [state()];
  for (const day of [TUESDAY, WEDNESDAY]) {
    await moveTo(on(day, 0));
    seen.push(state());
  }
  moneyDash.getState('pre_active').changeState();
  await moveTo(on(THURSDAY, 23));
  seen.push(state());
  await moveTo(on(FRIDAY, 0));
  seen.push(state());
  moneyDash.getState('done').changeState();
  await moveTo(on(TUESDAY + 7, 0) - HOUR);
  seen.push(state(), moneyDash.isAvailable());
  await moveTo(on(TUESDAY + 7, 0));
  seen.push(state(), moneyDash.isAvailable());
  expect(seen).toEqual(['wait', 'soon', 'pre_active', 'active', 'done', 'wait_restart', false, 'soon', true]);
});

test.each([
  ['the event is not open to a player with a low level', { level: 4 }, 'unavailable'],
  ['it is not open to a player who needs few coins', { neededCoins: 1999 }, 'unavailable'],
  ['it cannot begin after its last day', { at: on(FRIDAY) }, 'wait_restart'],
  [
    'it has begun since the announcement',
    { at: on(THURSDAY), saved: { currentState: 'soon' } },
    'pre_active',
  ],
  [
    'a new event is announced after a long absence',
    {
      at: on(TUESDAY + 7),
      saved: {
        currentState: 'wait_restart',
        states: {
          annonuncement_timer: { startTime: on(TUESDAY), endTime: on(WEDNESDAY, 0) },
          announcemenet_timer_expire: { startTime: on(SUNDAY), endTime: on(FRIDAY, 0) },
        },
      },
    },
    'soon',
  ],
  [
    'a newcomer who could not join the last event can still reach the level for this one',
    {
      at: on(WEDNESDAY + 7),
      level: 4,
      saved: {
        currentState: 'unavailable',
        states: { announcemenet_timer_expire: { startTime: on(WEDNESDAY), endTime: on(FRIDAY, 0) } },
      },
    },
    'unavailable',
  ],
  [
    'a player who has missed the event waits for the next one',
    {
      at: on(SATURDAY),
      saved: {
        currentState: 'wait',
        states: { wait: { startTime: on(SUNDAY), endTime: on(TUESDAY, 0) } },
      },
    },
    'wait',
  ],
  [
    'the event is announced although the clock was weeks ahead',
    {
      at: on(TUESDAY),
      saved: {
        currentState: 'wait',
        states: { wait: { startTime: on(SATURDAY + 14), endTime: on(TUESDAY + 21) } },
      },
    },
    'soon',
  ],
])('the state when the game starts: %s', async (_, options, expected) => {
  expect((await open(options)).state()).toBe(expected);
});

test('a player who returns at the weekend gets the rewards, and misses nothing of the next week', async () => {
  const { moneyDash, collect, claim, state } = await open();
  moneyDash.getState('pre_active').changeState();
  await settle();
  await collect(50);
  await moveTo(on(SATURDAY));
  const seen = [state(), ...(await claim()), state()];
  moneyDash.getState('done').changeState();
  await moveTo(on(TUESDAY + 7));
  expect([...seen, state()]).toEqual(['reward', 'energy-box-1', 'done', 'soon']);
  expect(moneyDash.getState('active').countClaimed()).toBe(0);
});

test('the event begins for a player who has reached the level and has tasks to do', async () => {
  const { items, house, state, moneyDash } = await open({ level: 4, neededCoins: 0 });
  items.charge([items.create({ spec: 'resources', name: 'level', amount: 1 })]);
  await settle();
  expect(state()).toBe('unavailable');
  house.neededCoins = 2000;
  house.announce('open');
  await settle();
  expect(state()).toBe('pre_active');
  const ends = moneyDash.getSubState('pre_active', 'timer_expire', TimerState);
  expect(ends?.getDuration().getSeconds()).toBe(36 * 3600);
});

test('coins fill one target after another, and each brings its reward once', async () => {
  const { moneyDash, collect, claim, state, take } = await open({ saved: { currentState: 'active' } });
  const rewarded = vi.fn();
  moneyDash.events.on(`${StateMetaModule.EVENT_CHANGE_STATE}:reward`, rewarded);
  const values = () =>
    moneyDash
      .getState('active')
      .getTasks()
      .slice(0, 3)
      .map(({ value }) => value);
  await collect(70);
  expect([values(), state(), rewarded.mock.calls.length]).toEqual([[50, 20, 0], 'reward', 1]);

  const saved = JSON.parse(JSON.stringify(moneyDash.serialize())) as object;
  const claimed = [await claim(), state(), await claim(), take.mock.calls.length];
  expect(claimed).toEqual([['energy-box-1'], 'active', [], 1]);

  const again = await open({ saved });
  expect([again.state(), await again.claim(), again.state()]).toEqual(['reward', ['energy-box-1'], 'active']);
  await again.collect(1930);
  const rest: string[][] = [];
  while (again.state() === 'reward') rest.push(await again.claim());
  expect([rest.length, rest.at(-1), again.state()]).toEqual([
    9,
    ['chest-1', 'ruby-chest-1', 'money-case-1'],
    'done',
  ]);
});
