import { expect, test } from 'vitest';
import { LockComponent } from '../components/LockComponent';
import { Component } from './Component';
import { ComponentFactory } from './ComponentFactory';
import { type EntityConfig, EntityFactory, type EntityOptions } from './EntityFactory';

/** A component that keeps its options, so that the tests can read them. */
class Probe extends Component {
  constructor(readonly options: unknown) {
    super();
  }
}

const probes = { create: (options: unknown) => new Probe(options) };

function create(config: EntityConfig, options?: EntityOptions) {
  const factory = new EntityFactory({
    componentFactory: new ComponentFactory({
      classes: { lock: LockComponent },
      creators: { lock: probes, render: probes, timer: probes },
    }),
    entities: { item: config },
    componentTemplates: {
      web: { lock: { type: 'web' }, render: { decorators: ['web'] } },
      lockedFor: (seconds: number) => ({ lock: { type: 'timer' }, timer: { duration: seconds * 1000 } }),
    },
    idGenerator: () => 'fresh',
  });
  const entity = factory.create('item', options);
  const components = [...entity.components].map(([key, component]) => [key, (component as Probe).options]);
  return { entity, components: Object.fromEntries(components) as object };
}

test.each<[string, EntityConfig, EntityOptions, object]>([
  [
    'saved fields over configured ones',
    { components: { lock: { type: 'web', layers: [5] } } },
    { components: { lock: { type: 'timer' } } },
    { lock: { type: 'timer', layers: [5] } },
  ],
  [
    'a saved list in place of the configured one',
    { components: { render: { decorators: ['sprite', 'glow'] } } },
    { components: { render: { decorators: ['cell'] } } },
    { render: { decorators: ['cell'] } },
  ],
  [
    'later templates over earlier ones, component by component',
    { web: {}, lockedFor: 2, level: 4 },
    {},
    { lock: { type: 'timer' }, render: { decorators: ['web'] }, timer: { duration: 2000 } },
  ],
  [
    'the value of a template field and explicit components over the template',
    { web: { render: { type: 'cloud' } } },
    { web: {}, components: { lock: { type: 'bubble' } } },
    { lock: { type: 'bubble' }, render: { type: 'cloud', decorators: ['web'] } },
  ],
])('component options: %s', (_, config, options, expected) => {
  expect(create(config, options).components).toEqual(expected);
});

test('creating an entity changes neither the configuration nor any prototype', () => {
  const config = { components: { lock: { layers: [5] } } };
  const { components } = create(config);
  (components as typeof config.components).lock.layers.push(6);
  expect(config.components.lock.layers).toEqual([5]);

  create(config, JSON.parse('{"components":{"lock":{"__proto__":{"polluted":1}}}}') as EntityOptions);
  expect(({} as { polluted?: number }).polluted).toBeUndefined();
});

test('a saved id is kept and an empty one replaced; the layer comes from the type', () => {
  expect(create({ layer: 6 }, { id: 'kept' }).entity).toMatchObject({ id: 'kept', layer: 6 });
  expect(create({}, { id: '' }).entity).toMatchObject({ id: 'fresh', layer: 5 });
});

test('unknown types and components are errors', () => {
  const factory = new EntityFactory({
    componentFactory: new ComponentFactory(),
    entities: { odd: { components: { x: {} } } },
  });
  expect(() => factory.create('constructor')).toThrow("Can't create Entity by type: constructor");
  expect(() => factory.create('odd')).toThrow("Not found component by type 'x'");
});
