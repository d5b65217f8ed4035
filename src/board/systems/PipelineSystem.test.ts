import { expect, test, vi } from 'vitest';
import { setState } from '../entities/State';
import { TestBoard } from '../testing/TestBoard';
import { CleanStateSystem } from './CleanStateSystem';
import { PipelineSystem } from './PipelineSystem';
import { PipelineProcessSystem } from './System';

const REQUEST = setState<string>('request');

/** Reports a change in its first passes, and logs the request of each pass. */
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

test('passes are repeated while a system reports a change, and a request lasts for one pass', () => {
  const { world, worker, pipeline } = setUp(1);
  world.setState(REQUEST, 'now');
  expect(pipeline.process()).toBe(true);
  expect(pipeline.process()).toBe(false);
  expect(worker.log).toEqual(['begin', [0, 'now'], [1, undefined], true, 'begin', [0, undefined], false]);
});

test('a system that is listed twice is called twice', () => {
  const { worker, pipeline } = setUp(0);
  pipeline.pipeline = [worker, worker];
  pipeline.process();
  expect(worker.log).toEqual(['begin', 'begin', [0, undefined], [0, undefined], false, false]);
});

test('the requests of a failed run are not processed by the next one', () => {
  const { world, worker, pipeline } = setUp(0);
  vi.spyOn(worker, 'process').mockImplementationOnce(() => {
    throw new Error('broken');
  });
  world.setState(REQUEST, 'sell');
  expect(() => pipeline.process()).toThrow('broken');
  pipeline.process();
  expect(worker.log).toContainEqual([0, undefined]);
});

test('a run ends with an error message when the systems never stop reporting changes', () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { worker, pipeline } = setUp(Infinity);
  expect(pipeline.process()).toBe(true);
  expect(complaint).toHaveBeenCalledOnce();
  expect(worker.log.at(-1)).toBe(true);
});
