import { describe, expect, it, vi } from 'vitest';
import { TaskCollectionComponent } from '../../components/TaskCollectionComponent';
import { Input } from '../../input/Input';
import { GroupTaskCollection } from '../../tasks/collections/GroupTaskCollection';
import { TaskQuotaGetter } from '../../tasks/collections/TaskQuotaGetter';
import { GroupTaskRegistry, type TaskRecord } from '../../tasks/registries/TaskRegistry';
import type { Task } from '../../tasks/Task';
import { TestBoard } from '../../testing/TestBoard';
import { TaskInputHandler } from './TaskInputHandler';
import { TaskLoader } from './TaskLoader';
import { TaskSystem } from './TaskSystem';

const coins = { type: 'resources', name: 'coin', amount: 14 };

function setUp(picture: string, groups: TaskRecord[][], limit = 4) {
  const board = new TestBoard(picture, {
    entities: { ruby: { components: { taskPart: {} } }, tool: { components: { taskPart: {} } } },
  });
  const { world } = board;
  world.addComponent('tasks', new TaskCollectionComponent());
  const taskCollection = new GroupTaskCollection({
    key: 'base',
    registry: new GroupTaskRegistry({ load: async () => {}, get: (group = 0) => groups[group] }),
    quotaGetter: new TaskQuotaGetter([{ group: 0, limit }]),
  });
  const applyReward = vi.fn();
  const rewardAdapters = { resources: { applyReward } };
  const updateStates = [...TaskSystem.DEFAULT_UPDATE_STATES, TaskSystem.STATE_COMPLETE_TASK];
  const system = new TaskSystem({ world, taskCollection, rewardAdapters, updateStates });
  const handler = new TaskInputHandler();

  new TaskLoader({ world, taskCollection }).load('tasks');
  const created = world.pushed(TaskSystem.STATE_CREATE_TASKS);
  return {
    board,
    created,
    applyReward,
    /** Creates an entity, after which the orders count the items of the board again. */
    recount: () => {
      board.entitySystem.createEntity('ruby', {}, true);
      return board.run(system);
    },
    tap: (task: Task) => {
      handler.handle(new Input({ type: 'task', data: { task } }), null, world);
      return board.run(system);
    },
  };
}

describe('TaskSystem', () => {
  it('takes the first items that an order asks for, gives the reward once and offers the next order', () => {
    const { board, created, applyReward, recount, tap } = setUp('ruby tool ruby \n ruby', [
      [{ id: 1, parts: { ruby: 2 }, reward: [coins, { type: 'unknown', name: 'x', amount: 1 }] }],
      [{ id: 1, parts: { ruby: 1 } }],
    ]);
    const [order] = created;
    expect(tap(order!).has(TaskSystem.STATE_COMPLETE_TASK)).toBe(false);
    expect(recount().pushed(TaskSystem.STATE_UPDATE_TASKS)).toEqual([
      { tasks: [order], entities: [board.item(0, 0), board.item(0, 2), board.item(1, 0)] },
    ]);

    const said = tap(order!);
    expect(board.picture).toBe('. tool / ruby');
    expect(said.state(TaskSystem.STATE_COMPLETE_TASK)?.entities).toHaveLength(2);
    const [next] = said.pushed(TaskSystem.STATE_CREATE_TASKS);
    expect([next?.parts, next?.isActive]).toEqual([{ ruby: 1 }, true]);

    // The card of the first order can still be tapped while it disappears.
    expect(order!.isActive).toBe(true);
    expect(tap(order!).has(TaskSystem.STATE_COMPLETE_TASK)).toBe(false);
    expect(board.picture).toBe('. tool / ruby');
    expect(applyReward.mock.calls).toEqual([[coins]]);
  });

  it('lets orders share items until one of them takes them', () => {
    const { created, recount, tap } = setUp('ruby', [
      [
        { id: 1, parts: { ruby: 1 } },
        { id: 2, parts: { ruby: 1 } },
      ],
    ]);
    const [first, second] = created;
    recount();
    expect([first!.isActive, second!.isActive]).toEqual([true, true]);
    tap(first!);
    expect(second!.isActive).toBe(false);
  });

  it('ignores items whose component a lock has disabled', () => {
    const { board, created, recount } = setUp('ruby ruby', [[{ id: 1, parts: { ruby: 2 } }]]);
    board.item(0, 0).getComponent('taskPart')!.enable = false;
    recount();
    expect(created[0]!.state).toEqual({ ruby: 1 });
    expect(board.item(0, 0).getComponent('taskPart')!.isActive()).toBe(false);
  });

  it('gives the full reward when an item has disappeared since the last count', () => {
    const { board, created, applyReward, recount, tap } = setUp('ruby ruby', [
      [{ id: 1, parts: { ruby: 2 }, reward: [coins] }],
    ]);
    recount();
    board.cell(0, 1).setEntity(null);
    tap(created[0]!);
    expect([board.picture, applyReward.mock.calls.length]).toEqual(['', 1]);
  });
});
