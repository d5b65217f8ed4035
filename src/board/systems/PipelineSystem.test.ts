import { expect, test, vi } from 'vitest';
import { setState } from '../entities/State';
import { TestBoard } from '../testing/TestBoard';
import { CleanStateSystem } from './CleanStateSystem';
import { PipelineSystem } from './PipelineSystem';
import { PipelineProcessSystem } from './System';

const REQUEST = setState<string>('request');

/** Acts in its first passes and notes what it sees. */
class Worker extends PipelineProcessSystem {
  readonly log: unknown[] = [];

  constructor(
    board: TestBoard,
    public work: number,
  ) {
    super(board);
  }

  override preProcess() {
    this.log.push('begin');
  }

  override process() {
    const { world } = this;
    this.log.push([world.getState(PipelineSystem.STATE)?.data.loopIndex, world.getState(REQUEST)?.data]);
    return this.work-- > 0;
  }

  override postProcess(changed: boolean) {
    this.log.push(changed);
  }
}

function setUp(work: number) {
  const board = new TestBoard();
  const { world } = board;
  const worker = new Worker(board, work);
  const clean = new CleanStateSystem({ world });
  return { world, worker, clean, pipeline: new PipelineSystem({ world, pipeline: [worker, clean] }) };
}

test('passes go on while a system acts, and a request lives for one of them', () => {
  const { world, worker, pipeline } = setUp(1);
  world.setState(REQUEST, 'now');
  expect(pipeline.process()).toBe(true);
  expect(pipeline.process()).toBe(false);
  expect(worker.log).toEqual(['begin', [0, 'now'], [1, undefined], true, 'begin', [0, undefined], false]);
});

test('a system that stands twice in the order is called twice', () => {
  const { worker, pipeline } = setUp(0);
  pipeline.pipeline = [worker, worker];
  pipeline.process();
  expect(worker.log).toEqual(['begin', 'begin', [0, undefined], [0, undefined], false, false]);
});

test('a run that fails leaves no request behind for the next one', () => {
  const { world, worker, pipeline } = setUp(0);
  vi.spyOn(worker, 'process').mockImplementationOnce(() => {
    throw new Error('broken');
  });
  world.setState(REQUEST, 'sell');
  expect(() => pipeline.process()).toThrow('broken');
  pipeline.process();
  expect(worker.log).toContainEqual([0, undefined]);
});

test('a board that never comes to rest is stopped', () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { worker, pipeline } = setUp(Infinity);
  expect(pipeline.process()).toBe(true);
  expect(complaint).toHaveBeenCalledOnce();
  expect(worker.log.at(-1)).toBe(true);
});
