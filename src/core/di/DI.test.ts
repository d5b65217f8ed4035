import { describe, expect, test } from 'vitest';
import { EventEmitter } from '../events/EventEmitter';
import { HttpClient } from '../http/HttpClient';
import type { Descriptor } from './Descriptor';
import { DI, type ServiceTable } from './DI';
import { ObjectFactory } from './ObjectFactory';
import { fresh, one } from './plain';

/** Keeps the arguments of its constructor. */
class Box {
  constructor(
    readonly value?: unknown,
    readonly more?: unknown,
  ) {}
}

/** The tests use names that are not in `Services`. */
const key = (name: string) => name as 'SyncServiceSettings';
const container = (table: Record<string, Descriptor<unknown>>) => new DI(table);

/** Builds the service "it" of a table. */
const build = (table: Record<string, Descriptor<unknown>>, context = {}) =>
  container(table).create(key('it'), context);

test('a singleton is one object for every way to reach it, but never for a copy derived from it', () => {
  const di = container({
    one: DI.singleton(Box),
    user: DI.instance(Box, DI.cfg(key('one'))),
    copy: DI.from(key('one')),
    ownSingleton: DI.from(key('one')).singleton(),
  });
  const create = (name: string) => di.create(key(name)) as unknown;
  expect(create('one')).toBe(create('one'));
  expect((create('user') as Box).value).toBe(create('one'));
  expect(create('copy')).not.toBe(create('copy'));
  expect(create('copy')).not.toBe(create('one'));
  expect(create('ownSingleton')).toBe(create('ownSingleton'));
  expect(create('ownSingleton')).not.toBe(create('one'));
});

const settings = DI.record({ enableSync: true, root: 'none' });
const table = { step: DI.instance(Box) };

test.each<[string, unknown, Record<string, Descriptor<unknown>>, object?]>([
  [
    'lists and records are resolved, raw values are not',
    new Box([1, { a: new Box(2) }], table),
    {
      it: DI.instance(Box, [1, { a: DI.instance(Box, 2) }], DI.raw(table)),
    },
  ],
  [
    'merged fields win, the others keep the values of the base',
    { enableSync: true, root: 'user', to: 'items' },
    {
      settings,
      it: DI.from(key('settings')).mergeArgs({ root: 'user', to: 'items' }),
    },
  ],
  [
    'commands of the base come first, through all bases',
    new Box({ a: 1, b: 3, c: 4 }, 'added'),
    {
      first: DI.instance(Box, { a: 1, b: 1, c: 1 }),
      second: DI.from(key('first')).mergeArgs({ b: 2, c: 2 }).addArgs('added'),
      it: DI.from(key('second')).mergeArgs({ b: 3, c: 4 }),
    },
  ],
  [
    'arguments on a reference are ignored',
    new Box(1),
    { one: DI.instance(Box, 1), it: DI.cfg(key('one')).args(2) },
  ],
  [
    'a context value of the caller is read, one that nobody gave is undefined',
    new Box('given', undefined),
    {
      it: DI.instance(Box, DI.ctx('a'), DI.ctx('constructor')),
    },
    { a: 'given' },
  ],
  [
    'a declared context value replaces that of the caller and sees those before it',
    new Box('own', new Box('own')),
    {
      it: DI.instance(Box, DI.ctx('a'), DI.ctx('b')).ctx({ a: 'own', b: DI.instance(Box, DI.ctx('a')) }),
    },
    { a: 'given' },
  ],
  [
    'the context reaches through a reference; what the referenced service declares wins',
    new Box(new Box('outer', 'own')),
    {
      inner: DI.instance(Box, DI.ctx('a'), DI.ctx('b')).ctx({ b: 'own' }),
      it: DI.instance(Box, DI.cfg(key('inner'))).ctx({ a: 'outer', b: 'outer' }),
    },
  ],
  [
    'the context of a base wins over that of the deriving descriptor',
    new Box('base', 'derived'),
    {
      base: DI.instance(Box, DI.ctx('a'), DI.ctx('b')).ctx({ a: 'base' }),
      it: DI.from(key('base')).ctx({ a: 'derived', b: 'derived' }),
    },
  ],
  [
    'what one argument declares is seen by those after it',
    new Box(new Box('early'), 'early'),
    {
      it: DI.instance(Box, DI.instance(Box, DI.ctx('a')).ctx({ a: 'early' }), DI.ctx('a')),
    },
  ],
  [
    'a context entry and a named builder can be derived from',
    new Box(new Box({ a: 1, b: 2 }), new Box({ a: 3 })),
    {
      it: DI.instance(
        Box,
        DI.fromCtx('entry').mergeArgs({ b: 2 }),
        DI.fromBuilder('named').mergeArgs({ a: 3 }),
      )
        .ctx({ entry: DI.instance(Box, { a: 1 }) })
        .builders({ named: DI.instance(Box) }),
    },
  ],
  [
    'functions take resolved arguments, at the top without the context of the caller',
    'undefined!',
    {
      it: DI.function((a: string, b: string) => `${a}${b}`, DI.ctx('a'), '!'),
    },
    { a: 'given' },
  ],
  [
    'a function can stand for the class, and return what it likes',
    'made',
    {
      it: DI.instance(function (value: string) {
        return value;
      }, 'made'),
    },
  ],
])('%s', (_, expected, services, context) => {
  expect(build(services, context)).toEqual(expected);
});

test('an inline singleton is kept under the name of its place, for every descriptor that uses that name', () => {
  const resolver = () => DI.singleton(Box, {});
  const di = container({
    one: DI.instance(Box, DI.ctx('Resolver')).ctx({ Resolver: resolver() }),
    two: DI.instance(Box, DI.ctx('Resolver')).ctx({ Resolver: resolver() }),
    copies: DI.instance(Box, { entry: DI.fromCtx('Resolver'), named: DI.fromBuilder('Named') })
      .ctx({ Resolver: resolver() })
      .builders({ Named: resolver() }),
  });
  const valueOf = (name: string) => (di.create(key(name)) as object as Box).value;
  expect(valueOf('one')).toBe(valueOf('two'));
  expect(di.getSingleton('ctx:Resolver')).toBe(valueOf('one'));
  const copies = () => Object.values(valueOf('copies') as Record<string, unknown>);
  // The original and two derived objects: each of them is created only once.
  expect(new Set([...copies(), ...copies(), valueOf('one')]).size).toBe(3);
});

test('inline singletons of one name never take the place of one another', () => {
  const shared = DI.singleton(Box, 1);
  const entry = (descriptor: Descriptor<unknown>) =>
    DI.instance(Box, DI.ctx('Entry')).ctx({ Entry: descriptor });
  const di = container({
    one: DI.instance(Box, { factory: shared }),
    two: DI.instance(Box, { factory: shared }),
    three: DI.instance(Box, { factory: DI.singleton(Box, 2) }),
    factory: DI.singleton(Box, 3),
    box: entry(DI.singleton(Box)),
    events: entry(DI.singleton(EventEmitter)),
  });
  expect(di.create(key('one'))).toEqual(di.create(key('two')));
  const fault = 'Another singleton has the name factory: make it a service of the table';
  for (const name of ['three', 'factory']) expect(() => di.create(key(name))).toThrow(new Error(fault));
  di.create(key('box'));
  expect(() => di.create(key('events'))).toThrow('Another singleton has the name ctx:Entry');
});

test('an object that was put in by hand stands for the singletons of its name', () => {
  const Entry = DI.singleton(Box);
  const di = container({
    service: DI.singleton(Box),
    user: DI.instance(Box, DI.ctx('Entry')).ctx({ Entry }),
  });
  for (const name of ['service', 'ctx:Entry']) di.setSingleton(name, name);
  expect([di.create(key('service')), di.create(key('user'))]).toEqual(['service', new Box('ctx:Entry')]);
});

test('a lazy descriptor and the container itself are handed over', () => {
  const lazy = DI.instance(Box, 1).lazy();
  const di = container({ it: DI.instance(Box, lazy, DI.self()) });
  expect(di.create(key('it'))).toEqual(new Box(lazy, di));
});

test('a service can be made of others of its kind, with another context', () => {
  const nest = (di: DI, size: number): Box => new Box(size > 1 && di.create(key('it'), { size: size - 1 }));
  const di = container({ it: DI.instance(nest, DI.self(), DI.ctx('size')) });
  expect(di.create(key('it'), { size: 3 })).toEqual(new Box(new Box(new Box(false))));
});

describe('faults', () => {
  const both = 'Нельзя одновременно использовать from (from, fromBuilder, fromCtx) и ref (cfg, ctx)';
  test.each<[string, () => unknown]>([
    ['it must be InstanceBuilderDI', () => build({})],
    ['it must be InstanceBuilderDI', () => build({ it: DI.raw(1) })],
    ['lost must be InstanceBuilderDI', () => build({ it: DI.from(key('lost')) })],
    ['lost must be InstanceBuilderDI', () => build({ it: DI.instance(Box, DI.cfg(key('lost'))) })],
    ['lost must be InstanceBuilderDI', () => build({ it: DI.fromCtx('lost') })],
    ['Key must be a string', () => DI.cfg(key(''))],
    [both, () => DI.cfg(key('a')).from('b')],
    [both, () => DI.fromCtx('a').ref({ key: 'b', absolute: true })],
    ['toString must be InstanceBuilderDI', () => new ObjectFactory(new DI()).create('toString')],
  ])('%s', (message, run) => {
    expect(run).toThrow(new Error(message));
  });

  test('services that need each other name the circle', () => {
    const di = container({
      a: DI.singleton(Box, DI.cfg(key('b'))),
      b: one((services) => services[key('c')]),
      c: DI.instance(Box, { value: DI.cfg(key('a')) }),
    });
    expect(() => di.create(key('b'))).toThrow(new Error('Cannot be built: b > c > a > b'));
    expect(() => di.create(key('a'))).toThrow(new Error('Cannot be built: a > b > c > a'));
  });

  test('an error passes through as it is, and its stack tells on the way to what it came', () => {
    const error = new Error('Not current user');
    const refuse = () => {
      throw error;
    };
    const di = container({
      a: DI.instance(Box, { items: DI.instance(Box, DI.cfg(key('b'))) }),
      b: one(refuse),
    });
    expect(() => di.create(key('a'))).toThrow(error);
    expect(error.stack).toMatch(/^Error: Not current user\n {4}Cannot be built: a > items > b\n/);
  });

  test('a singleton whose constructor throws is built anew at the next try', () => {
    let tries = 0;
    const flaky = () => {
      if (++tries === 1) throw new Error('not yet');
      return new Box(tries);
    };
    const di = container({ it: DI.singleton(flaky) });
    expect(() => di.create(key('it'))).toThrow('not yet');
    expect(di.create(key('it'))).toEqual(new Box(2));
  });
});

test('a factory lays the fields of a call over the described ones, unresolved, and keeps its context', () => {
  const steps = [DI.instance(Box)];
  const di = container({ Sequence: DI.instance(Box, { di: DI.self(), a: 1 }) });
  const factory = new ObjectFactory<unknown>(di, {
    run: DI.from(key('Sequence')).mergeArgs({ a: 2, b: 2 }).ctx({ shared: 'kept' }),
    later: DI.instance(Box, DI.ctx('shared')),
  });
  const built = factory.create('run', [{ b: steps }], { merge: true, rawWrap: true }) as Box;
  expect(built.value).toEqual({ di, a: 2, b: steps });
  expect((built.value as { b: unknown }).b).toBe(steps);
  expect(factory.create('later')).toEqual(new Box('kept'));
  expect(factory.create('run')).toEqual(new Box({ di, a: 2, b: 2 }));
});

test('plain services are built when they are read, once or anew', () => {
  const di = new DI({
    EventEmitter: one(() => new EventEmitter()),
    HttpClient: fresh(({ EventEmitter }) => new HttpClient(async () => EventEmitter as never)),
  });
  expect(di.create('HttpClient')).not.toBe(di.create('HttpClient'));
  expect(di.services.EventEmitter).toBe(di.create('EventEmitter'));
});

test('the compiler finds what does not fit', () => {
  class Shop {
    constructor(readonly options: { readonly events: EventEmitter; readonly title?: string }) {}
  }
  // @ts-expect-error: options are left out
  DI.instance(Shop);
  // @ts-expect-error: a misspelt field
  DI.partial(Shop, { tilte: 'Sale' });
  // @ts-expect-error: another service than the field wants
  DI.instance(Shop, { events: DI.cfg('HttpClient') });
  // @ts-expect-error: nobody derives from an emitter
  expect(() => DI.from('EventEmitter', { title: 'Sale' })).not.toThrow();
  // @ts-expect-error: a service is missing
  const table: Required<Pick<ServiceTable, 'EventEmitter' | 'HttpClient'>> = {
    EventEmitter: one(() => new EventEmitter()),
  };
  // @ts-expect-error: another service than the key names
  const wrong: ServiceTable = { HttpClient: one(({ EventEmitter }) => EventEmitter) };
  expect([table, wrong]).toHaveLength(2);
});
