import { child, testRoot } from '#engine/testing/world';
import { CompositeTaskCollection } from '#board/tasks/collections/CompositeTaskCollection';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import { ScrollView } from '#engine/controls/ScrollView';
import { AnimatedLayout } from '#framework/ui/layouts/AnimatedLayout';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { createBoard } from '#game/testing/createBoard';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { expect, test } from 'vitest';
import { silentTutorials } from '../../assembly/silentScreen';
import { orderReactions } from './orderReactions';
import { TaskPlaceholderViewComponent } from './TaskPlaceholderViewComponent';

test('a board that opens without orders says that new ones are coming', async () => {
  const node = child(testRoot(), 'orders');
  const layout = child(node, 'cards').addComponent(AnimatedLayout);
  const scrollView = node.addComponent(ScrollView, { content: layout.node });
  node.addComponent(ScrollViewControllerComponent, { scrollView });
  const collection = node.addComponent(TaskCollectionViewComponent, { layout });
  const placeholder = child(node, 'placeholder').addComponent(TaskPlaceholderViewComponent);
  const rewards = new FlyingRewards({ getWidget: () => null, add: async () => {} }, { addVFX: () => ({}) });
  await createBoard({
    surroundings: { OrderCollection: new CompositeTaskCollection({ collections: [] }) },
    createScreen: (parts) => ({
      Reactions: [
        silentTutorials(parts),
        ...orderReactions(parts, { node, collection, placeholder, arrange: () => {} }, rewards),
      ],
    }),
  });
  expect(placeholder.node.active).toBe(true);
});
