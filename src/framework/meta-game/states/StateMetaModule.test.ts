import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { MetaGame } from '../MetaGame';
import type { MetaModule } from '../MetaModule';
import { ConditionState } from './ConditionState';
import { EmptyState } from './EmptyState';
import { EventMetaModule } from './EventMetaModule';
import { EventState } from './EventState';
import { State } from './State';
import { StateDataPropertyGetter } from './StateDataPropertyGetter';
import { StateMetaModule } from './StateMetaModule';
import { StateMetaModuleCondition } from './StateMetaModuleCondition';
import { TimerState } from './TimerState';
import { ValueState } from './ValueState';

const START = Date.UTC(2026, 0, 1);
let error: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  time.setNow(START);
  error = vi.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => {
  time.setNow(null);
  vi.restoreAllMocks();
});

async function secondsLater(seconds: number): Promise<void> {
  time.setNow(time.now() + 1000 * seconds);
  await settle();
}

/** What a player keeps from one start to the next. */
class Player {
  stored: Record<string, unknown> = {};
  #game: { release(): Promise<void> } | null = null;

  async start<Module extends MetaModule>(event: Module): Promise<Module> {
    await this.#game?.release();
    const service = {
      syncData: async () => structuredClone(this.stored),
      save: async (modules: unknown) => void Object.assign(this.stored, structuredClone(modules)),
    };
    const game = new MetaGame({ key: 'common', scene: 'Merge', service, modules: { event } });
    this.#game = game;
    await game.init();
    return event;
  }
}

const countdown = () =>
  new StateMetaModule({
    defaultState: 'running',
    states: {
      running: new TimerState({ endTime: { get: () => time.now() + 10_000 }, nextState: 'over' }),
      over: new EmptyState(),
    },
  });

test('a machine that has been released moves on no more', async () => {
  const player = new Player();
  const released = await player.start(countdown());
  const state = released.getCurrentStateKey();
  await player.start(countdown());
  await secondsLater(100_000);
  expect(released.getCurrentStateKey()).toBe(state);
});

test('a countdown goes on over a restart, and has ended during the start when its time has come', async () => {
  const player = new Player();
  await player.start(countdown());
  await secondsLater(4);
  const event = await player.start(countdown());
  await secondsLater(5);
  expect(event.getCurrentStateKey()).toBe('running');
  expect(event.getState('running').getDuration().getSeconds()).toBe(1);
  await secondsLater(1);
  expect(event.getCurrentStateKey()).toBe('over');

  const other = new Player();
  await other.start(countdown());
  await secondsLater(86_400);
  expect((await other.start(countdown())).getCurrentStateKey()).toBe('over');
});

test('a countdown begun by a clock that was ahead begins anew', async () => {
  const player = new Player();
  await secondsLater(1e6);
  await player.start(countdown());
  time.setNow(START);
  const event = await player.start(countdown());
  expect(event.getState('running').getDuration().getSeconds()).toBe(10);
});

type Name = 'a' | 'b' | 'c' | 'part';

/** A state that logs when it is entered and left. */
class Noted extends State<Name> {
  constructor(
    private readonly log: string[],
    private readonly name: Name,
    subStates: Name[] = [],
  ) {
    super({ subStates });
  }

  override async onEnter() {
    this.log.push(`+${this.name}`);
  }

  override async onExit() {
    this.log.push(`-${this.name}`);
  }

  ask(key: Name) {
    this.context.changeState(key);
  }
}

async function startNoted() {
  const log: string[] = [];
  const states = {
    a: new Noted(log, 'a', ['part']),
    b: new Noted(log, 'b'),
    c: new Noted(log, 'c'),
    part: new Noted(log, 'part'),
  };
  const machine = await new Player().start(new StateMetaModule({ defaultState: 'a', states }));
  return { log, states, machine };
}

test('changes run one after another; a request lapses with the entry of the state that made it', async () => {
  const { log, states, machine } = await startNoted();
  const told = vi.fn();
  machine.events.on(`${StateMetaModule.EVENT_CHANGE_STATE}:b`, told);
  expect(log.splice(0)).toEqual(['-a', '-part', '+a', '+part']);
  states.a.ask('b');
  states.part.ask('c');
  await settle();
  expect(log.splice(0)).toEqual(['-a', '-part', '+b']);
  expect(told).toHaveBeenCalledOnce();
  // This state had not been entered when it requested the change.
  states.c.ask('a');
  await machine.changeState('c');
  expect(log.splice(0)).toEqual(['-b', '+a', '+part', '-a', '-part', '+c']);
});

test('a state that fails is logged at the start and told to others later, and the machine goes on', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { log, states, machine } = await startNoted();
  states.b.onEnter = () => Promise.reject(new Error('damaged'));
  await expect(machine.changeState('b')).rejects.toThrow('damaged');
  await machine.changeState('c');
  expect([machine.getCurrentStateKey(), log.at(-1)]).toEqual(['c', '+c']);
  states.c.onEnter = states.b.onEnter;
  await machine.afterInit();
  expect(warn).toHaveBeenCalledWith('Error: damaged');
});

test('what states keep is saved, and forgotten with a reset', async () => {
  const player = new Player();
  const create = () =>
    new StateMetaModule({
      defaultState: 'idle',
      resetStates: { idle: ['shown', 'timer'] },
      states: {
        idle: new EmptyState(),
        shown: new ValueState({ subStates: ['timer'] }),
        timer: new TimerState({ endTime: new ValueGetter(START + 60_000) }),
      },
    });
  let event = await player.start(create());
  await event.changeState('shown');
  event.getState('shown').setValue(true);
  const states = { shown: { value: true }, timer: { startTime: START, endTime: START + 60_000 } };
  expect(player.stored).toEqual({ event: { currentState: 'shown', states } });

  event = await player.start(create());
  const shown = event.getState('shown');
  const startTime = new StateDataPropertyGetter(new ValueGetter(event), 'timer', 'startTime');
  expect([shown.getValue(), startTime.get(), event.getSubState('shown', 'timer')]).toEqual([
    true,
    START,
    event.getState('timer'),
  ]);
  await event.changeState('idle');
  expect(player.stored).toEqual({ event: { currentState: 'idle', states: {} } });
  expect([shown.getValue(), startTime.get()]).toEqual([null, null]);
});

test('conditions and events move the machine while their state is entered', async () => {
  const emitter = new EventEmitter();
  const event = new EmitterEvent(new ValueGetter(emitter), 'level');
  let level = 4;
  const machine = await new Player().start(
    new EventMetaModule({
      defaultState: 'closed',
      unavailableStates: ['closed'],
      states: {
        closed: new ConditionState({
          condition: { check: () => level >= 5 },
          updateEvent: event,
          nextState: 'open',
        }),
        open: new EventState({ updateEvent: event, nextState: 'hall' }),
        hall: new EmptyState({ nextState: 'closed', autoChangeState: true }),
      },
    }),
  );
  const getter = new ValueGetter(machine);
  const seen: unknown[] = [];
  for (const present of [4, 5, 5, 4]) {
    level = present;
    emitter.announce('level');
    await settle();
    seen.push([machine.getCurrentStateKey(), machine.isAvailable()]);
  }
  expect(seen).toEqual([
    ['closed', false],
    ['open', true],
    ['open', true],
    ['closed', false],
  ]);
  await machine.changeState('open');
  const isIn = (options: object) =>
    new StateMetaModuleCondition({ moduleGetter: getter, ...options }).check();
  expect([{ include: ['open'], exclude: ['open'] }, { exclude: ['open'] }, {}].map(isIn)).toEqual([
    true,
    false,
    false,
  ]);
});

test('a machine that is not loaded refuses changes', async () => {
  const machine = countdown();
  await machine.changeState('over');
  expect(error).toHaveBeenCalledWith('Change State before init StateMetaModule');
  expect(machine.getCurrentStateKey()).toBeNull();
});

test('the compiler finds a state that a machine does not have', () => {
  const endTime = new ValueGetter(0);
  const machine = new StateMetaModule({
    defaultState: 'a',
    // @ts-expect-error Nothing to reset.
    resetStates: { a: ['lost'] },
    states: {
      // @ts-expect-error It leads nowhere.
      a: new TimerState({ endTime, nextState: 'lost' }),
      // @ts-expect-error Nothing to take along.
      b: new ValueState({ subStates: ['lost'] }),
      c: new ValueState({ subStates: ['a'] }),
    },
  });
  const moduleGetter = new ValueGetter(machine);
  // @ts-expect-error It is never in that state.
  expect(new StateMetaModuleCondition({ moduleGetter, include: ['lost'] }).check()).toBe(false);
});
