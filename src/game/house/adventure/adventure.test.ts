import { expect, test, vi } from 'vitest';
import { settle } from '#system/testing/settle';
import { AnimationComponent } from './AnimationComponent';
import { IdComponent } from './components';
import { component, EcsComponent, flash } from './ecs/EcsComponent';
import { EcsSystem } from './ecs/EcsSystem';
import { LoadMetaModule } from './LoadMetaModule';
import { MetaWorld } from './MetaWorld';

class Touch extends EcsComponent {
  static {
    component(this, 'touch');
    flash(this);
  }
}

class TouchSystem extends EcsSystem {
  override process(): void {
    for (const entity of this.world.entities) entity.getOrAdd(Touch);
  }
}

test('a filter always contains the entities that match its rule', () => {
  const { world } = new MetaWorld();
  const isTouched = {
    id: 'touched',
    check: (entity: { has(type: typeof Touch): boolean }) => entity.has(Touch),
  };
  const [first, second] = [world.createEntity().add(Touch), world.createEntity().add(IdComponent, 'b')];
  const touched = world.filters.get(isTouched);
  expect([...touched]).toEqual([first]);
  second.add(Touch);
  first.removeComponent(Touch);
  expect([touched.first, [...touched].length, world.filters.get(isTouched)]).toEqual([second, 1, touched]);
  expect(() => second.add(Touch)).toThrow('Trying to overwrite component Touch');
  const id = second.get(IdComponent)!;
  expect([second.getOrAdd(id, 'c'), id.id]).toEqual([id, 'c']);
  second.remove();
  expect([...touched]).toEqual([]);
});

test('an entity that is removed twice is reused once', () => {
  const { world } = new MetaWorld();
  const entity = world.createEntity().add(IdComponent, 'a');
  entity.remove();
  entity.remove();
  const [again, other] = [world.createEntity(), world.createEntity()];
  expect([again, again.components.size]).toEqual([entity, 0]);
  expect(other).not.toBe(entity);
});

test('an update removes components that last for one update, and entities without components', () => {
  const meta = new MetaWorld();
  meta.updateSystem.add(TouchSystem);
  const thing = meta.world.createEntity().add(IdComponent, 'a');
  meta.world.createEntity();
  meta.update(0.1);
  expect([...meta.world.entities]).toEqual([thing]);
  expect(thing.has(Touch)).toBe(false);
});

test('an animation component is removed at the end of its animation, but not at the end of one that was replaced', async () => {
  const play = () => {
    let end = () => {};
    const ended = new Promise<void>((resolve) => (end = resolve));
    return { start() {}, stop: () => end(), skip: () => end(), wait: () => ended };
  };
  const meta = new MetaWorld();
  const entity = meta.world.createEntity().add(AnimationComponent, play());
  const later = play();
  entity.getOrAdd(AnimationComponent, later);
  await settle();
  meta.update(0.1);
  expect(entity.has(AnimationComponent)).toBe(true);
  later.skip();
  await settle();
  meta.update(0.1);
  expect(meta.world.entities.size).toBe(0);
});

test('loaders wait for those that they need, and are left out if one of these fails', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const loader = new MetaWorld([(meta) => new LoadMetaModule(meta)]).loader!;
  const order: string[] = [];
  const load =
    (id: string) =>
    async (...results: readonly unknown[]) => {
      order.push(id);
      return [id, ...results].join('+');
    };
  loader
    .add({ id: 'c', relation: ['b', 'a'], load: load('c') })
    .add({ id: 'b', relation: ['a'], load: load('b') })
    .add({ id: 'a', load: load('a') })
    .add({ id: 'broken', load: () => Promise.reject(new Error('offline')) })
    .add({ id: 'never', relation: ['broken'], load: load('never') });
  await loader.init();
  expect([order, loader.get('c')]).toEqual([['a', 'b', 'c'], 'c+b+a+a']);
  expect(error).toHaveBeenCalledOnce();
});
