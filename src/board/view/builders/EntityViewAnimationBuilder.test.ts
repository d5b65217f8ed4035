import { expect, test } from 'vitest';
import { has, tree } from '#engine/scenes/tree';
import { play } from '../../animations/Animation';
import { LockComponent } from '../../components/LockComponent';
import { TestBoard } from '../../testing/TestBoard';
import { EntityViewComponent } from '../EntityViewComponent';
import { LockEntityAnimationBuilder } from './EntityViewAnimationBuilder';
import { hideDecorators } from './entityViewChanges';

test('a lock hides the mark of its item, but not if it has been opened in the same pass', async () => {
  const entity = new TestBoard('gen').item(0, 0);
  const [node, mark] = [tree('gen', {}, has(EntityViewComponent)), tree('lightning')];
  entity.getComponent('render')!.node = node;
  node.need(EntityViewComponent).addDecorator('lightning', mark);
  const builder = new LockEntityAnimationBuilder({ creators: { rest: [hideDecorators('lightning')] } });
  const isMarked = async () => {
    for (const { animation } of builder.build([{ entity }]).flat()) await play(animation);
    return mark.active;
  };
  expect(await isMarked()).toBe(true);
  entity.addComponent('lock', new LockComponent({ type: 'rest' }));
  expect(await isMarked()).toBe(false);
});
