import { expect, test, vi } from 'vitest';
import { CompositeEvent } from './CompositeEvent';
import { EmitterEvent } from './EmitterEvent';
import { EventEmitter } from './EventEmitter';
import { EventListener } from './EventListener';

test('listeners are called by priority, over a snapshot, and their answers come in that order', async () => {
  const emitter = new EventEmitter();
  const late = vi.fn(() => 'late');
  emitter.on('change', () => Promise.resolve('first added'));
  emitter.on('change', late);
  emitter.on('change', () => void emitter.remove('change', late), undefined, 5);
  expect(await emitter.emit('change')).toEqual([undefined, 'first added', 'late']);
  expect(await emitter.emit('change')).toEqual([undefined, 'first added']);
  expect(await emitter.emit('nobody listens')).toEqual([]);
});

test('a once-listener is not called again, not even by an event from within', () => {
  const emitter = new EventEmitter();
  const once = vi.fn(() => emitter.announce('change'));
  emitter.once('change', once);
  emitter.announce('change');
  expect(once).toHaveBeenCalledOnce();
});

test('an announcement reaches everybody, whoever fails; an emit fails with its listeners', async () => {
  const log = vi.spyOn(console, 'warn').mockReturnValue();
  const emitter = new EventEmitter();
  const [now, later, heard] = [new Error('now'), new Error('later'), vi.fn()];
  emitter.on('change', () => Promise.reject(later));
  emitter.on('change', () => {
    throw now;
  });
  emitter.on('change', heard);
  emitter.announce('change', 5);
  await Promise.resolve();
  expect(heard).toHaveBeenCalledWith(5);
  expect(log.mock.calls.map(([, error]: unknown[]) => error)).toEqual([now, later]);
  expect(() => emitter.emit('change')).toThrow(now);
  log.mockRestore();
});

test('removal matches all that is given, on texts and tags alike', () => {
  const emitter = new EventEmitter();
  const [one, two, tag, call] = [{}, {}, Symbol('tag'), vi.fn()];
  for (const context of [one, two]) for (const event of ['text', tag]) emitter.on(event, call, context);
  emitter.remove(null, null, one);
  emitter.announce('text');
  emitter.announce(tag);
  expect(call.mock.contexts).toEqual([two, two]);
  emitter.remove('text', call);
  emitter.announce('text');
  expect(call).toHaveBeenCalledTimes(2);
});

test('a component stops listening when it is destroyed', () => {
  const destroyed = vi.fn();
  class View extends EventListener(
    class {
      onDestroy(): void {
        destroyed();
      }
    },
  ) {}
  const [view, emitter, call] = [new View(), new EventEmitter(), vi.fn()];
  view.stopListen();
  view.listenTo(emitter, 'change', call);
  emitter.on('change', call);
  view.onDestroy();
  emitter.announce('change');
  expect([call.mock.calls.length, destroyed.mock.calls.length]).toEqual([1, 1]);
});

test('an event source looks its emitter up at every call', () => {
  const [first, second, call] = [new EventEmitter(), new EventEmitter(), vi.fn()];
  let current = first;
  const source = new CompositeEvent([new EmitterEvent({ get: () => current }, 'change')]);
  source.on(call);
  current = second;
  source.on(call);
  source.off(call);
  first.announce('change');
  second.announce('change');
  expect(call).toHaveBeenCalledOnce();
});
