import { expect, test, vi } from 'vitest';
import { settle } from '#system/testing/settle';
import { Loader } from './Loader';
import { LoadTask } from './LoadTask';

/** A task that the test ends. */
class HandTask extends LoadTask<string> {
  end!: (error?: Error) => void;

  constructor(private readonly name: string) {
    super();
  }

  override get description(): string {
    return this.name;
  }

  override load(): Promise<string> {
    const loading = new Promise<string>((resolve, reject) => {
      this.end = (error) => (error ? reject(error) : resolve(this.name));
    });
    return this.processLoading(loading, () => 'nothing');
  }

  report(completed: number, total: number): void {
    this.processProgress(completed, total);
  }
}

function load(tasks: LoadTask[]) {
  const loader = new Loader(tasks);
  const log: unknown[] = [];
  for (const event of ['start', 'finish', 'error', 'progress', 'complete'])
    loader.on(event, (...args: unknown[]) => {
      const told = args.find((arg) => typeof arg === 'number' || arg instanceof HandTask);
      log.push(told instanceof HandTask ? `${event} ${told.description}` : [event, told]);
    });
  return { loader, log, loading: loader.load() };
}

test('a loader is over when its tasks and those they call for are; silent ones count one unit', async () => {
  const [pictures, words, late] = [new HandTask('pictures'), new HandTask('words'), new HandTask('late')];
  pictures.on(LoadTask.EVENT_SUBTASKS_REQUEST, () => undefined);
  pictures.on(LoadTask.EVENT_SUBTASKS_REQUEST, async (_: unknown, result: string) =>
    result === 'pictures' ? [late] : [],
  );
  const { loader, log, loading } = load([pictures, words]);
  pictures.report(3, 4);
  expect(log.splice(0)).toEqual(['start pictures', 'start words', ['progress', 3 / 5]]);

  words.end();
  await settle();
  pictures.end();
  await settle();
  expect(log.splice(0)).toEqual(['finish words', 'start late', 'finish pictures']);
  expect([loader.getTasksInProgress(), loader.totalCount]).toEqual([[late], 6]);

  late.end();
  await loading;
  expect(log).toEqual([['complete', undefined], 'finish late']);
});

test('failures are told and stop nobody, however a task fails', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const [lost, unread, good] = [new HandTask('lost'), new HandTask('unread'), new HandTask('good')];
  class Careless extends LoadTask {
    override load = () => Promise.reject(new Error('no end told'));
  }
  unread.on(LoadTask.EVENT_SUBTASKS_REQUEST, () => {
    throw new Error('not a list');
  });
  good.on(LoadTask.EVENT_PROGRESS, () => {
    throw new Error('no bar');
  });
  const { log, loading } = load([lost, unread, good, new Careless()]);
  lost.end(new Error('offline'));
  unread.end();
  good.report(1, 1);
  await settle();
  expect([lost.finished, unread.finished, good.finished]).toEqual([true, true, false]);
  good.end();
  await loading;
  expect(log.filter((line) => String(line).startsWith('error'))).toHaveLength(3);
  expect(warn.mock.calls.map((parts) => parts.join(' ')).sort()).toEqual([
    'A listener of "progress" failed: Error: no bar',
    'Failed to load [unnamed]: Error: no end told',
    'Failed to load lost: Error: offline',
    'Failed to load unread: Error: not a list',
  ]);
});

test('nothing to load takes no time; a stopped loader tells no more of its progress', async () => {
  await Loader.load([]);
  const task = new HandTask('task');
  const { loader, log } = load([task]);
  loader.stop();
  task.report(1, 2);
  task.end();
  await settle();
  expect(log).toEqual(['start task', 'finish task']);
});
