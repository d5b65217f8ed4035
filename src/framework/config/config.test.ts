import { expect, test } from 'vitest';
import { memoryStore } from '#system/storage';
import { Autosave } from '../storage/Autosave';
import { LocalStorage } from '../storage/LocalStorage';
import { StorableConfigService } from './StorableConfigService';

const TREE = { debug: true, state: { cells: 9, rows: { first: 1 } } };

test('overrides hide what is below them, until they are reset', () => {
  const storage = new LocalStorage({ autosave: new Autosave({ store: memoryStore() }) });
  const config = new StorableConfigService(TREE, { storage, keys: [] });
  const values = () =>
    ['debug', 'state', 'state.cells', 'state.rows.first'].map((key) => config.getValue(key));
  const start = [true, TREE.state, 9, 1];
  expect(values()).toEqual(start);
  config.setValue('debug', false);
  config.setValue('state', { x: 1 });
  expect(values()).toEqual([false, { x: 1 }, 9, 1]);
  for (const key of ['debug', 'state', 'state.never.set']) config.resetValue(key);
  expect(values()).toEqual(start);
  for (const key of ['lost', 'state.cells.more', 'constructor.name']) expect(config.getValue(key)).toBeNull();
});

test('overrides of whole documents come back at the next start', async () => {
  const storage = new LocalStorage({ autosave: new Autosave({ store: memoryStore() }) });
  const start = async () => {
    const config = new StorableConfigService(TREE, { storage, keys: ['state'] });
    await config.init();
    return config;
  };
  const document = { cells: 4 };
  const first = await start();
  first.setValue('state', document);
  first.setValue('state.cells', 5);
  first.setValue('debug', false);
  expect([first.getValue('state.cells'), document.cells]).toEqual([5, 4]);

  const second = await start();
  expect([second.getValue('state'), second.getValue('debug')]).toEqual([{ cells: 4 }, true]);
  second.resetValue('state');
  expect((await start()).getValue('state')).toBe(TREE.state);
});
