import { expect, test } from 'vitest';
import { AbstractFactory } from './AbstractFactory';

class Transition {
  constructor(readonly options: object) {}
}

test('the options of a call are merged into those of the type, which stay as they are', () => {
  const options = { prefab: 'general', times: { show: 1, hide: 2 }, list: [1, 2] };
  const factory = new AbstractFactory({ general: { class: Transition, options } });
  const received = JSON.parse('{"times": {"hide": 3, "__proto__": {"evil": true}}, "list": [3]}') as object;
  const made = factory.create('general', received);
  expect(made.options).toEqual({ prefab: 'general', times: { show: 1, hide: 3 }, list: [3] });
  expect(Reflect.get(Reflect.get(made.options, 'times') as object, 'evil')).toBeUndefined();
  expect(options.times.hide).toBe(2);
  expect(() => factory.create('constructor')).toThrow('Not found class by type: constructor');
});
