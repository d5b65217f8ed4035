import { expect, test } from 'vitest';
import { has, tree } from '#engine/scenes/tree';
import { testRoot } from '#engine/testing/world';
import { AnimationResolver } from '../animations/AnimationResolver';
import { FunctionAnimation } from '../animations/FunctionAnimation';
import { TestBoard } from '../testing/TestBoard';
import { AnimationControllerComponent } from './animations/AnimationControllerComponent';
import { EntityRenderer } from './EntityRenderer';
import { EntityViewComponent } from './EntityViewComponent';

test('with `forceRender`, an item gets a new node with the same position, decorators and look', async () => {
  const components = { render: { decorators: ['glow'] }, animation: { resolver: new AnimationResolver() } };
  const entity = new TestBoard('vase', { entities: { vase: { components } } }).item(0, 0);
  const build = () => {
    const behind = tree('behind');
    const node = tree('item', {}, behind, has(EntityViewComponent, { holders: { glow: behind } }));
    const shut = () => new FunctionAnimation(() => (node.angle = 90));
    const fade = { create: shut, apply: () => (node.opacity = 100) };
    node.addComponent(AnimationControllerComponent, { items: { static: [{ create: shut }, fade] } });
    return node;
  };
  const decorators = {
    glow: (view: EntityViewComponent) => view.addDecorator('glow', tree('glow')),
  };
  const root = testRoot();
  const first = new EntityRenderer({ build, decorators }).render(entity)!;
  root.addChild(first);
  first.position = { x: 30, y: 40 };
  expect(new EntityRenderer({ build, decorators }).render(entity)).toBeNull();

  const second = new EntityRenderer({ build, decorators, forceRender: true, nodeActivity: false }).render(
    entity,
  )!;
  await Promise.resolve();
  expect(first.isValid).toBe(false);
  expect(second).toMatchObject({ active: false, position: { x: 30, y: 40 }, angle: 90, opacity: 100 });
  const view = second.need(EntityViewComponent);
  expect(view.findDecorator('glow')!.parent!.name).toBe('behind');
  view.removeDecorator('glow');
  expect([view.getDecorator('glow'), second.find('behind/glow')]).toEqual([null, null]);
});
