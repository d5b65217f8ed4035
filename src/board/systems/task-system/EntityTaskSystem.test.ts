import { describe, expect, it } from 'vitest';
import { Input } from '../../input/Input';
import { type DeliveryTask, type PartCounts, Task } from '../../tasks/Task';
import { TestBoard } from '../../testing/TestBoard';
import { DestroySystem } from '../DestroySystem';
import { EntitySystem } from '../EntitySystem';
import { EntityTaskDragHandler } from './EntityTaskDragHandler';
import { EntityTaskInputHandler } from './EntityTaskInputHandler';
import { EntityTaskSystem } from './EntityTaskSystem';

const parts: PartCounts[] = [{ ruby: 3 }, { ruby: 1 }, { tool: 1 }];

function setUp(picture: string) {
  const board = new TestBoard(picture, {
    entities: {
      delivery: { components: { task: {} } },
      ruby: { components: { taskPart: {} } },
      tool: { components: { taskPart: {} } },
    },
  });
  const { world } = board;
  let latest = 0;
  const taskOf = (id: number): DeliveryTask =>
    new Task({ id: String(id), type: 'common', parts: parts[id - 1] });
  const getTask = (_: string, id: DeliveryTask['id']) => (parts[Number(id) - 1] ? taskOf(Number(id)) : null);
  const system = new EntityTaskSystem({
    world,
    taskRegistries: { delivery: { getTask, switchToNextTask: () => taskOf(++latest) } },
    createStates: [EntitySystem.STATE_PERMANENT_CREATE_ENTITY],
    updateStates: [EntitySystem.STATE_PERMANENT_CREATE_ENTITY, DestroySystem.STATE_DESTROY],
    autoComplete: true,
  });
  const start = () => {
    board.entitySystem.createEntity('ruby', {}, true);
    return board.run(system);
  };
  const task = (row: number, col: number) => board.item(row, col).getComponent('task')!;
  return { board, world, system, start, task };
}

describe('EntityTaskSystem', () => {
  it('gives each new delivery the next task and counts what the board holds for it', () => {
    const { board, start, task } = setUp(`
      delivery ruby tool
      delivery ruby
    `);
    const said = start();
    expect(said.pushed(EntityTaskSystem.STATE_CREATE_TASKS).map((given) => given.task?.id)).toEqual([
      '1',
      '2',
    ]);
    expect([task(0, 0), task(1, 0)].map((component) => component.getAvailablePartCount('ruby'))).toEqual([
      2, 2,
    ]);
    const isWanted = (row: number, col: number) =>
      board.item(row, col).getComponent('taskPart')!.isActive('delivery');
    expect([isWanted(0, 1), isWanted(0, 2)]).toEqual([true, false]);
    expect(start().has(EntityTaskSystem.STATE_CREATE_TASKS)).toBe(false);
  });

  it('collects the nearest parts, no more than it needs, and is completed once', () => {
    const { board, world, system, start, task } = setUp(`
      ruby .    .    ruby
      .    ruby ruby .
      .    delivery ruby
    `);
    start();
    const input = new Input({
      type: EntityTaskInputHandler.INPUT_TYPE_COLLECT_TASK_PART,
      data: { entity: board.item(2, 1), part: 'ruby' },
    });
    expect(new EntityTaskInputHandler().handle(input, null, world)).toBe(true);

    const said = board.run(system);
    expect(board.picture).toBe('ruby . . ruby / . / . delivery');
    const { collect } = said.state(EntityTaskSystem.STATE_COLLECT_TASK_PART)!;
    expect(collect.map(({ cell }) => cell.id)).toEqual(['1:1', '2:2', '1:2']);
    expect(said.pushed(EntityTaskSystem.STATE_COMPLETE_TASK)).toHaveLength(1);
    expect(task(2, 1).isComplete).toBe(true);
  });

  it('takes a dropped part that it asks for, and leaves any other drop alone', () => {
    const { board, world, system, start, task } = setUp('delivery ruby tool');
    start();
    const handler = new EntityTaskDragHandler({ world, entityTaskSystem: system });
    const drop = (col: number) => {
      const { grid, cell: startCell, entity } = board.spot(0, col);
      return handler.onDrop({ grid, startCell, entity, cell: board.cell(0, 0) });
    };
    expect(drop(2)).toBe(false);
    expect(drop(1)).toBe(true);
    expect(board.run(system).state(EntityTaskSystem.STATE_ADD_TASK_PART)?.part.type).toBe('ruby');
    expect([board.picture, task(0, 0).task!.state]).toEqual(['delivery . tool', { ruby: 1 }]);
  });

  it('restores the task and the parts of a loaded delivery', () => {
    const { board, start, task } = setUp('');
    const saved = { id: '1', type: 'common', state: { ruby: 2 }, isComplete: false };
    board.put('delivery', 4, 4, { components: { task: saved } });
    expect(start().has(EntityTaskSystem.STATE_CREATE_TASKS)).toBe(false);
    expect(task(4, 4).serialize()).toEqual(saved);
  });

  it.each([
    ['that waits', false],
    ['that is on its way, and still brings a reward,', true],
  ])('gives a loaded delivery %s the next task if its own no longer exists', (_, isOnItsWay) => {
    const { board, start, task } = setUp('');
    board.put('delivery', 4, 4, { components: { task: { id: '9', isComplete: isOnItsWay } } });
    task(4, 4).enable = !isOnItsWay;
    start();
    expect([task(4, 4).task?.id, task(4, 4).isComplete]).toEqual(['1', isOnItsWay]);
  });
});
