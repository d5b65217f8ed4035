import { expect, test, vi } from 'vitest';
import { DI, type ServiceTable } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import { memoryStore } from '#system/storage';
import { ServiceGateway } from '../gateway/ServiceGateway';
import { Autosave } from '../storage/Autosave';
import { LocalStorage } from '../storage/LocalStorage';
import { ObjectStorageAdapter } from '../storage/StorageAdapter';
import { MetaSyncService } from './MetaSyncService';
import { SyncService } from './SyncService';

/** A backend with one answer for each method. It refuses all other requests. */
class Backend extends ServiceGateway {
  readonly asked: unknown[] = [];

  constructor(private readonly answers: { put?: unknown; get?: unknown }) {
    super();
  }

  override get(path: string) {
    return this.#answer('get', path);
  }

  override put(path: string, body: unknown) {
    return this.#answer('put', path, body);
  }

  async #answer(method: 'put' | 'get', ...request: unknown[]): Promise<unknown> {
    this.asked.push([method, ...request]);
    if (!(method in this.answers)) throw new Error('Refused');
    return this.answers[method];
  }
}

async function startService(gateway: ServiceGateway, enableSync = true) {
  const storage = new LocalStorage({ autosave: new Autosave({ store: memoryStore() }) });
  storage.setPrefix('anna');
  await storage.setItem('meta.common.tasks', 'local');
  const adapter = new ObjectStorageAdapter({ storage, root: 'meta', prefix: 'common' });
  const query = { modules: ['tasks', 'map'] };
  const options = { gateway, root: 'meta', prefix: 'common', adapter, query, enableSync };
  return { service: new MetaSyncService(options), adapter };
}

const PATH = '/meta/common?modules[]=tasks&modules[]=map';
const OFFER = ['put', PATH, { data: { tasks: 'local' }, updatedAt: null }];

test.each([
  ['the answer replaces the local copy', { put: { tasks: 'new' } }, 'new', 'new', [OFFER]],
  [
    'a failed offer falls back to reading',
    { get: { tasks: 'read' } },
    'read',
    'local',
    [OFFER, ['get', PATH]],
  ],
  ['without a backend the local copy serves', {}, 'local', 'local', [OFFER, ['get', PATH]]],
])('at the start %s', async (_, answers, used, kept, asked) => {
  const backend = new Backend(answers);
  const { service, adapter } = await startService(backend);
  expect(await service.syncData()).toEqual({ tasks: used });
  expect(await adapter.getData()).toEqual({ tasks: kept });
  expect(backend.asked).toEqual(asked);
});

test('each module is sent on its own, and kept although the backend refuses it', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const backend = new Backend({});
  const { service, adapter } = await startService(backend);
  await service.save({ map: [1], orders: { a: 1 } });
  expect(backend.asked).toEqual([
    ['put', '/meta/common/map', [1]],
    ['put', '/meta/common/orders', { a: 1 }],
  ]);
  expect(await adapter.getData()).toEqual({ tasks: 'local', map: [1], orders: { a: 1 } });
  expect(warn).toHaveBeenCalledTimes(2);
  warn.mockRestore();
});

test('with the backend switched off nothing is sent', async () => {
  const backend = new Backend({ put: 1, get: 1 });
  const { service } = await startService(backend, false);
  await service.save({ map: [1] });
  await Promise.all([service.create({}), service.patch({}), service.reset()]);
  for (const answer of [service.syncData(), service.get()])
    expect(await answer).toEqual({ tasks: 'local', map: [1] });
  expect(backend.asked).toEqual([]);
});

test('the compiler finds settings and services that would leave data unsent or unstored', () => {
  const adapter = DI.instance(ObjectStorageAdapter, { storage: DI.cfg('Storage'), root: 'meta' });
  const gateway = DI.cfg('ProgressGateway');
  DI.instance(SyncService, DI.from('SyncServiceSettings', { gateway, adapter }));
  // @ts-expect-error: a misspelt field
  DI.from('SyncServiceSettings', { gateway, adaptor: adapter });
  const plain = fresh(({ ProgressGateway }) => new SyncService({ gateway: ProgressGateway }));
  const table: ServiceTable = {
    UserSyncService: plain,
    // @ts-expect-error: settings are to be sent
    SettingsSyncService: plain,
    // @ts-expect-error: so are modules
    MetaSyncService: plain,
  };
  expect(Object.keys(table)).toHaveLength(3);
});
