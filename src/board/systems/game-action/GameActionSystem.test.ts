import { expect, test, vi } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { settle } from '#system/testing/settle';
import { Animation } from '../../animations/Animation';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';
import { DummyAnimation } from '../../animations/DummyAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import { pushedState, setState } from '../../entities/State';
import { TestBoard } from '../../testing/TestBoard';
import { PipelineProcessSystem } from '../System';
import type { GameActionBuilder } from './GameActionBuilder';
import { GameActionSystem } from './GameActionSystem';
import { reaction, type ReactionOptions, reactionToAny, relay } from './reaction';

/** An animation that the test ends. It logs when it starts. */
class Manual extends Animation {
  constructor(
    readonly name: string,
    readonly log: string[],
  ) {
    super();
  }

  override run() {
    this.log.push(this.name);
    return super.run();
  }
}

const NAMES = ['one', 'two', 'three'].map((name) => setState<string>(name));
/** Creates a system that reacts to each state with the animations that the test has planned for it. */
function setUp(options: Readonly<Record<string, ReactionOptions>> = {}) {
  const board = new TestBoard('a1 b1 rock');
  const { world } = board;
  const log: string[] = [];
  const animations: Record<string, Manual> = {};
  const plans: Record<string, [name: string, target?: Entity][][]> = { one: [], two: [], three: [] };

  const planned = (plan: string): GameActionBuilder => ({
    build: () =>
      plans[plan]!.map((group) =>
        group.map(([name, target]) => ({ target, animation: (animations[name] = new Manual(name, log)) })),
      ),
  });

  const system = new GameActionSystem({
    world,
    pipeline: NAMES.map((state) => [reaction(state, planned(String(state)), options[String(state)])]),
  });
  system.events.on(GameActionSystem.EVENT_END, () => log.push('end'));
  system.events.on(GameActionSystem.EVENT_SETTLED_END, () => log.push('settled'));

  const show = async (plan: Partial<typeof plans>, ...others: PipelineProcessSystem[]) => {
    Object.assign(plans, plan);
    for (const name of NAMES) if (plan[String(name)]) world.setState(name, '');
    board.run(system, ...others);
    await settle();
  };
  const end = async (name: string) => {
    animations[name]!.skip();
    await settle();
  };
  const isLocked = () => !world.getComponent('input')!.enable;
  return { world, system, log, show, end, isLocked, a: board.item(0, 0), b: board.item(0, 1) };
}

test('a run without animations announces its end late enough for its caller to listen', async () => {
  const { log, show, isLocked } = setUp();
  const shown = show({});
  expect([log, isLocked()]).toEqual([[], false]);
  await shown;
  expect(log).toEqual(['end']);
});

test('stages are played one after the other, and the board accepts no input until the last has ended', async () => {
  const { log, show, end, isLocked, a, b } = setUp();
  await show({
    one: [
      [
        ['merge', a],
        ['glow', b],
      ],
    ],
    two: [[['land', a]]],
  });
  await end('merge');
  expect([...log, isLocked()]).toEqual(['merge', 'glow', true]);
  await end('glow');
  expect(log.at(-1)).toBe('land');
  await end('land');
  expect([...log.slice(-2).sort(), isLocked()]).toEqual(['end', 'settled', false]);
});

test('an animation waits for earlier ones of the same entity, not for those of others', async () => {
  const { log, show, end, isLocked, a, b } = setUp();
  await show({ one: [[['first', a]]] });
  await show({ one: [[['other', b]], [['second', a]]] });
  expect(log).toEqual(['first', 'other']);
  await end('other');
  await end('first');
  expect(log).toEqual(['first', 'other', 'second']);
  expect(isLocked()).toBe(true);
  await end('second');
  expect(log.filter((entry) => entry === 'end')).toHaveLength(1);
});

test('the groups of a reaction start together or, with the type "settled", one after the other', async () => {
  const groups = (entity: Entity): [string, Entity][][] => [[['up', entity]], [['down', entity]]];
  const together = setUp();
  await together.show({ one: groups(together.a) });
  expect(together.log).toEqual(['up', 'down']);

  const apart = setUp({ one: { type: 'settled' } });
  await apart.show({ one: groups(apart.a) });
  expect(apart.log).toEqual(['up']);
  await apart.end('up');
  expect(apart.log).toContain('down');
});

test('skipping goes straight to the stage that may not be skipped', async () => {
  const { system, log, show, end, isLocked, a, b } = setUp({ two: { skippable: false } });
  await show({ one: [[['fly', b]]], two: [[['win', a]]], three: [[['shine', a]]] });
  system.skipAnimations();
  await settle();
  expect(log).toEqual(['fly', 'win']);
  await end('fly');
  expect([isLocked(), system.hasActiveAnimationPipeline]).toEqual([true, true]);
  await end('win');
  expect(log.slice(2).sort()).toEqual(['end', 'settled']);
  expect([isLocked(), system.hasActiveAnimationPipeline]).toEqual([false, false]);

  system.skipAnimations();
  await show({ two: [[['next', a]]] });
  system.skipAnimations();
  await end('next');
  expect(log.filter((entry) => entry === 'next')).toHaveLength(1);
  expect(isLocked()).toBe(false);
});

test('a silent call does not announce its end', async () => {
  const { system, log } = setUp();
  system.animate(true);
  await settle();
  expect(log).toEqual([]);
});

test('a reaction can combine several states, or announce a state under another name', () => {
  const { world } = new TestBoard();
  const [set, pushed] = [setState<string>('set'), pushedState<number>('pushed')];
  const build = vi.fn((_texts: readonly string[], _numbers: readonly number[]) => []);
  const emitter = new EventEmitter();
  const heard = vi.fn();
  emitter.on('tapped', heard);
  const table = [reactionToAny([set, pushed], build), relay(set, emitter, { set: 'tapped' })];
  const system = new GameActionSystem({ world, pipeline: [table] });
  system.process();
  world.pushState(pushed, [1, 2]);
  system.process();
  world.setState(set, 'text');
  system.process();
  expect(build.mock.calls).toEqual([
    [[], [1, 2]],
    [['text'], [1, 2]],
  ]);
  expect(heard.mock.calls).toEqual([['text']]);
});

test('a builder gets a list of records, whether the state was set or pushed', () => {
  const { world } = new TestBoard();
  const build = vi.fn((_records: readonly { entity: string }[]) => []);
  const [set, pushed] = [setState<{ entity: string }>('set'), pushedState<{ entity: string }>('pushed')];
  const table = [reaction(set, { build }), reaction(pushed, { build })];
  // @ts-expect-error The compiler finds a builder whose state has another payload.
  reaction(setState<{ cell: string }>('other'), { build });

  world.setState(set, { entity: 'one' });
  world.pushState(pushed, [{ entity: 'two' }, { entity: 'three' }]);
  const system = new GameActionSystem({ world, pipeline: [table] });
  system.process();
  expect(build.mock.calls.map(([records]) => records.map(({ entity }) => entity))).toEqual([
    ['one'],
    ['two', 'three'],
  ]);
});

test('an error in an animation or a builder neither locks the board nor stops the others', async () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  const board = new TestBoard('a1');
  const { world } = board;
  const fail = () => Promise.reject(new Error('broken'));
  const later = vi.fn();
  const building = (build: GameActionBuilder['build']) => reaction(NAMES[0]!, { build });
  const system = new GameActionSystem({
    world,
    pipeline: [
      [
        building(() => {
          throw new Error('broken');
        }),
      ],
      [building(() => [[{ target: world, animation: new DummyAnimation() }]])],
      [
        building(() => [
          [
            {
              target: board.item(0, 0),
              animation: new ChainAnimation([new FunctionAnimation(fail), new FunctionAnimation(later)]),
            },
          ],
        ]),
      ],
    ],
  });
  world.setState(NAMES[0]!, '');
  system.process();
  world.resetState();
  system.animate();
  await settle();
  expect(later).toHaveBeenCalled();
  expect(complaint).toHaveBeenCalled();
  expect([system.isStandby(), world.getComponent('input')!.enable]).toEqual([true, true]);
  complaint.mockRestore();
});

test('animations of a failed run do not delay those of the next one', async () => {
  const { world, log, show, a } = setUp();
  const broken = new (class extends PipelineProcessSystem {
    override process(): boolean {
      throw new Error('broken');
    }
  })({ world });
  await expect(show({ one: [[['never', a]]] }, broken)).rejects.toThrow('broken');
  await show({ one: [[['next', a]]] });
  expect(log).toEqual(['next']);
});

test('with `resolveAny`, a group lets the next stage start early but settles with its last child', async () => {
  const [quick, slow] = [new DummyAnimation(), new Animation()];
  const group = new GroupAnimation([slow, quick], true);
  const settled = vi.fn();
  void group.settled.then(settled);
  await group.run();
  expect(settled).not.toHaveBeenCalled();
  slow.skip();
  await settle();
  expect(settled).toHaveBeenCalled();
});
