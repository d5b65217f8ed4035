import { expect, test } from 'vitest';
import { CompositeTaskCollection } from '#board/tasks/collections/CompositeTaskCollection';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import { child, testRoot } from '#engine/testing/world';
import { AnimatedLayout } from '#framework/ui/layouts/AnimatedLayout';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { createBoard } from '#game/testing/createBoard';
import { silentTutorials } from '../../assembly/silentScreen';
import { orderReactions } from './orderReactions';
import { TaskPlaceholderViewComponent } from './TaskPlaceholderViewComponent';

test('a board that opens without orders shows a note about new ones', async () => {
  const node = child(testRoot(), 'orders');
  const layout = child(node, 'cards').addComponent(AnimatedLayout);
  const collection = node.addComponent(TaskCollectionViewComponent, { layout });
  const placeholder = child(node, 'placeholder').addComponent(TaskPlaceholderViewComponent);
  const rewards = new FlyingRewards(() => null, { addVFX: () => ({}) });
  const list = {
    node,
    collection,
    placeholder,
    addOrders() {},
    arrange() {},
    showReady() {},
    reveal: () => undefined,
  };
  await createBoard({
    surroundings: { OrderCollection: new CompositeTaskCollection({ collections: [] }) },
    createScreen: (parts) => ({
      Reactions: [silentTutorials(parts), ...orderReactions(parts, list, rewards)],
    }),
  });
  expect(placeholder.node.active).toBe(true);
});
