import { expect, test, vi } from 'vitest';
import { Random } from '#core/random/Random';
import { TaskCollectionComponent } from '../../components/TaskCollectionComponent';
import { TutorialComponent } from '../../components/TutorialComponent';
import type { Entity } from '../../entities/Entity';
import { ByConfigEntityFinder } from '../../finders/ByConfigEntityFinder';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { Task } from '../../tasks/Task';
import { TestBoard } from '../../testing/TestBoard';
import { SimpleMergeStrategy } from '../merge-system/MergeStrategy';
import { MergeSystem } from '../merge-system/MergeSystem';
import { Tutorial, TutorialStep } from '../tutorial-system/Tutorial';
import { CompleteTaskMergeHelpStrategy } from './CompleteTaskMergeHelpStrategy';
import {
  ConditionalMergeHelpStrategy,
  InactiveEveryMergeHelpStrategy,
  TutorialInactiveMergeHelpStrategy,
} from './ConditionalMergeHelpStrategies';
import {
  EntitiesMergeHelpStrategy,
  type EntitiesMergeHelpStrategyOptions,
} from './EntitiesMergeHelpStrategy';
import { InactiveEveryTimerStrategy, InactiveTimerSystem } from './InactiveTimerSystem';
import type { MergeHelpStrategy } from './MergeHelpStrategy';
import { MergeHelpSystem } from './MergeHelpSystem';
import { SimilarNotTaskMergeHelpStrategy } from './SimilarMergeHelpStrategy';

const entityFinder = new ByConfigEntityFinder({ entityInfoProducer: { getEntityConfig: () => null } });

function pairHint({ world, entitySystem }: TestBoard, orders: readonly Task[] = []) {
  const mergeSystem = new MergeSystem({ world, entitySystem, strategy: new SimpleMergeStrategy() });
  return new SimilarNotTaskMergeHelpStrategy({
    world,
    mergeSystem,
    taskCollection: { getAvailableTasks: () => [...orders] },
  });
}

/** Creates a board that gives hints of three kinds, every five seconds. */
function setUp(picture: string) {
  const board = new TestBoard(picture);
  const { world } = board;
  const tasks = new TaskCollectionComponent();
  const orders = vi.spyOn(tasks, 'availableTasks', 'get').mockReturnValue([]);
  world.addComponent('tasks', tasks);
  const tutorial = new TutorialComponent();
  world.addComponent('tutorial', tutorial);
  const window = { isOpen: false };

  const hint = (mergeHelpStrategy: MergeHelpStrategy) =>
    new InactiveEveryMergeHelpStrategy({
      world,
      inactiveEverySeconds: 5,
      mergeHelpStrategy: new ConditionalMergeHelpStrategy({
        conditions: [{ check: () => !window.isOpen }],
        mergeHelpStrategy: new TutorialInactiveMergeHelpStrategy({ world, mergeHelpStrategy }),
      }),
    });
  const help = new MergeHelpSystem({
    world,
    strategies: {
      order: hint(new CompleteTaskMergeHelpStrategy({ world })),
      pair: hint(pairHint(board)),
      generator: hint(
        new EntitiesMergeHelpStrategy({ world, entityFinder, conditions: [{ enabledComponents: ['tap'] }] }),
      ),
    },
    resetStates: [InputSystem.STATE],
  });
  const pause = new InactiveTimerSystem({
    world,
    strategies: [new InactiveEveryTimerStrategy({ world, inactiveEverySeconds: 1 })],
    resetStates: [InputSystem.STATE],
  });
  const inputSystem = new InputSystem({ world });

  const run = () =>
    board
      .run(help, pause)
      .pushed(MergeHelpSystem.STATE_HELP)
      .map(({ key, help: shown }) => (shown ? key : `-${key}`));
  const wait = (seconds: number) =>
    Array.from({ length: seconds }, () => {
      pause.tick();
      return run();
    }).flat();
  const touch = () => {
    inputSystem.process(new Input({ type: 'raw' }));
    return run();
  };
  const turn = (state: typeof MergeHelpSystem.STATE_HELP_ON) => {
    world.setState(state, {});
    return run();
  };
  return { board, orders, tutorial, window, wait, touch, turn };
}

const allGone = ['-order', '-pair', '-generator'];

test('after five seconds of inactivity, the first possible hint is shown until the player acts', () => {
  const { board, wait, touch } = setUp('gen a1 a1');
  expect(wait(4)).toEqual([]);
  expect(wait(7)).toEqual(['pair', 'pair']);
  board.cell(0, 1).setEntity(null);
  expect(wait(9)).toEqual([]);
  expect(touch()).toEqual(allGone);
  expect(wait(4)).toEqual([]);
  expect(wait(1)).toEqual(['generator']);
});

test('no hints are given when they are switched off, while a window is open or during a tutorial', () => {
  const { tutorial, window, wait, turn } = setUp('gen');
  expect(turn(MergeHelpSystem.STATE_HELP_OFF)).toEqual(allGone);
  expect(wait(5)).toEqual([]);
  turn(MergeHelpSystem.STATE_HELP_ON);
  window.isOpen = true;
  expect(wait(5)).toEqual([]);
  window.isOpen = false;

  const step = new TutorialStep({});
  tutorial.setTutorial(new Tutorial({ key: 'start', steps: [step] }));
  step.isStarted = true;
  expect(wait(5)).toEqual([]);
  tutorial.isComplete = true;
  expect(wait(5)).toEqual(['generator']);
});

test('the hint for a complete order comes first', () => {
  const { orders, wait } = setUp('a1 a1');
  const order = new Task({ parts: { a1: 2 } });
  orders.mockReturnValue([order]);
  order.updateState({ a1: 2 });
  expect(wait(5)).toEqual(['order']);
});

test.each<[string, string, stuck: readonly number[], expected: readonly [from: number, to: number] | null]>([
  ['the later item to the first of its kind', 'a2 a1 b1 a1 a1', [], [3, 1]],
  ['the item that can move', 'b1 b1', [1], [0, 1]],
  ['no item if neither can be dragged', 'b1 b1', [0, 1], null],
  ['no item that an order asks for', 'a2 a2', [], null],
  ['an item that an order asks for, but of which it counts none', 'a3 a1 a1', [], [2, 1]],
])('a pair hint moves %s', (_, picture, stuck, expected) => {
  const board = new TestBoard(picture);
  for (const col of stuck) board.item(0, col).getComponent('drag')!.enable = false;
  const order = new Task({ parts: { a1: 1, a2: 3 } });
  order.updateState({ a2: 2 });
  const pair = pairHint(board, [order]).getHelp();
  expect(pair && [pair.cell1.col, pair.cell2.col]).toEqual(expected);
});

test('a hint can show the most important entities, a random one, or depend on a full board', () => {
  const board = new TestBoard('a1 b1 a2 a1');
  const { world } = board;
  const find = (options: Partial<EntitiesMergeHelpStrategyOptions>) => {
    const strategy = new EntitiesMergeHelpStrategy({
      world,
      entityFinder,
      conditions: [{ type: 'a2' }, { type: 'a1' }],
      random: new Random('hint'),
      ...options,
    });
    return () => strategy.getHelp()?.entities;
  };
  const [a1, a2, last] = [board.item(0, 0), board.item(0, 2), board.item(0, 3)];
  expect(find({})()).toEqual([a2, a1, last]);
  expect(find({ limit: 1 })()).toEqual([a2]);
  expect(find({ gridCondition: { full: true } })()).toBeUndefined();

  const pick = find({ randomEntity: true, forcePrevRandomEntity: true });
  const [picked] = pick()! as [Entity];
  expect(Array.from({ length: 9 }, pick)).toEqual(Array.from({ length: 9 }, () => [picked]));

  for (const cell of board.grid.cells.flat()) if (cell!.isEmpty) board.put('b1', cell!.row, cell!.col);
  expect(find({ gridCondition: { full: true }, limit: 1 })()).toEqual([a2]);
  expect(find({ gridCondition: { full: false } })()).toBeUndefined();
});
