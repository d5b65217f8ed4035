import { expect, test, vi } from 'vitest';
import { Loader } from '#framework/loading/Loader';
import { LoadTask } from '#framework/loading/LoadTask';
import { LoadAction } from './LoadAction';

class Failing extends LoadTask {
  constructor(
    private readonly error: Error,
    override isNeeded = false,
  ) {
    super();
  }

  override load(): Promise<unknown> {
    return this.processComplete(this.error, null);
  }
}

test('the game starts without a file that it can do without, but stops if a needed one is missing', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const sounds = new Failing(new Error('no sounds'));
  const pictures = new Failing(new Error('no pictures'), true);
  const run = (...tasks: readonly LoadTask[]) => new LoadAction({ loader: new Loader(tasks) }).run();
  await expect(run(sounds)).resolves.toBeUndefined();
  await expect(run(sounds, pictures)).rejects.toThrow('no pictures');
});
