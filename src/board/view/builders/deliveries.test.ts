import { expect, test } from 'vitest';
import { has, tree } from '#engine/scenes/tree';
import { play } from '../../animations/Animation';
import { TaskPartComponent } from '../../components/TaskPartComponent';
import { TestBoard } from '../../testing/TestBoard';
import { EntityViewComponent } from '../EntityViewComponent';
import { UpdateEntityTaskPartBuilder } from './deliveries';

test.each([
  { singleDecorator: true, marks: ['parcel'] },
  { singleDecorator: false, marks: ['parcel', 'check'] },
])('an item that a delivery and an order want shows $marks', async ({ singleDecorator, marks }) => {
  const entity = new TestBoard('a1').item(0, 0);
  const part = new TaskPartComponent();
  entity.addComponent('taskPart', part);
  const node = tree('item', {}, has(EntityViewComponent));
  entity.getComponent('render')!.node = node;
  for (const mark of ['parcel', 'check'])
    node.need(EntityViewComponent).addDecorator(mark, tree(mark, { active: false }));
  const decorators = { plane: 'parcel', tasks: 'check' };
  const builder = new UpdateEntityTaskPartBuilder({ decorators, singleDecorator });
  const seen = async () => {
    for (const { animation } of builder.build([{ entities: [entity] }]).flat()) await play(animation);
    return node.children.filter(({ active }) => active).map(({ name }) => name);
  };
  part.updateState(true, ['plane', 'tasks']);
  expect(await seen()).toEqual(marks);
  part.updateState(false, ['plane', 'tasks']);
  expect(await seen()).toEqual([]);
});
