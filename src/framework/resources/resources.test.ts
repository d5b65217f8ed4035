import { afterEach, expect, test, vi } from 'vitest';
import { ValueResolver } from '#core/data/ValueResolver';
import type { Placeholder } from '#core/text/SubstringReplacer';
import type { Asset } from '#engine/assets/Asset';
import { Bundle } from '#engine/assets/Bundle';
import { bundles } from '#engine/assets/bundles';
import { Node } from '#engine/nodes/Node';
import { definePrefab, type Prefab } from '#engine/scenes/prefabs';
import { BundleLoadTask } from '../loading/BundleLoadTask';
import { Loader } from '../loading/Loader';
import { LoadTask } from '../loading/LoadTask';
import { PrefabResourceExtractor } from './PrefabResourceExtractor';
import { ResourceHandler, type ResourceRequest } from './ResourceHandler';
import { ResourceResolver } from './ResourceResolver';
import { ResourceResolverLoadTask } from './ResourceResolverLoadTask';

for (const path of ['common/talks/one', 'common/talks/two', 'faces/anna'])
  definePrefab(path, () => new Node());
const open = (name: string) => Promise.resolve(new Bundle({ name, files: {}, open }));
vi.spyOn(bundles, 'open').mockImplementation(open);
afterEach(() => vi.clearAllMocks());

const nameOf = (asset: Asset) => (asset as Prefab).name;

class Handler extends ResourceHandler {
  readonly had: string[] = [];

  protected override async handleFile(asset: Asset, { dest }: ResourceRequest) {
    this.had.push(`${dest}: ${nameOf(asset)}`);
    return [];
  }

  protected override async handleArray(assets: readonly Asset[], { dest }: ResourceRequest) {
    this.had.push(`${dest}: ${assets.map(nameOf).join()}`);
    return [new BundleLoadTask('faces')];
  }
}

class Key extends ValueResolver<Placeholder> {
  constructor(private readonly value: Promise<string>) {
    super();
  }
  getValue = () => this.value;
}

test('sources go to their handlers once, and bring what they call for', async () => {
  const handler = new Handler();
  const resolver = new ResourceResolver({
    resources: [
      { src: '{{GAME}}/talks', dest: 'talks of {{GAME}}', handler },
      { src: 'common/talks/two', dest: 'one talk', asFile: true, handler },
      { src: 'faces' },
    ],
    params: { GAME: new Key(Promise.resolve('common')) },
  });
  const tasks = await resolver.createTasks();
  const loader = new Loader(tasks);
  const started = vi.fn();
  loader.on(Loader.EVENT_START_TASK, started);
  await loader.load();
  expect(handler.had.sort()).toEqual(['one talk: two', 'talks of common: one,two']);
  expect(started).toHaveBeenCalledTimes(4);
  expect((await resolver.createTasks()).map(({ description }) => description)).toEqual(['[bundle] faces']);
});

test('a parameter that fails leaves its placeholder, and the log names it', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const params = { GAME: new Key(Promise.reject(new Error('no game'))) };
  const [task] = await new ResourceResolver({ resources: [{ src: '{{GAME}}/talks' }], params }).createTasks();
  expect(task?.description).toBe('[bundle] {{GAME}}/talks');
  expect(warn.mock.calls[0]?.[0]).toBe('Resource parameter without a value: GAME');
});

test('what a handler cannot read is the error of the whole load', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const [handler, error] = [new Handler(), new Error('no table')];
  vi.spyOn(handler, 'handle').mockRejectedValue(error);
  const resolver = new ResourceResolver({ resources: [{ src: 'faces', handler }] });
  const task = new ResourceResolverLoadTask(resolver);
  const onComplete = vi.fn();
  task.on(LoadTask.EVENT_COMPLETE, onComplete);
  await task.load();
  expect(onComplete).toHaveBeenCalledWith(error, undefined, task);
});

test('prefabs are found at any depth, each once', () => {
  const scenario = {
    prefab: 'a',
    steps: [{ prefab: 'b' }, { inner: { prefab: 'a' } }, null, { prefab: 'c' }],
  };
  expect(new PrefabResourceExtractor().extract(scenario)).toEqual(['a', 'b', 'c']);
});
