import { expect, test } from 'vitest';
import { EntitySystem } from '#board/systems/EntitySystem';
import { rendering } from '#board/systems/render-system/RenderSystem';
import type { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
import { createBoard } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';
import { EntityTaskInfoState } from '../panel/EntityTaskInfoState';
import { EntityTaskInfoComponent } from '../panel/views';
import { deliveryPopUpReactions } from './deliveryPopUp';

test('when the board opens, the pop-up shows what a delivery is waiting for', async () => {
  const root = testRoot();
  const parts = child(root, 'parts').addComponent(EntityTaskInfoComponent);
  const popUp = { parts, bindTarget: null as Node | null };
  const state = new EntityTaskInfoState({ collect: () => {}, help: () => {} });
  await createBoard({
    store: storeWith({ '0:2': 'delivery-1', '3:3': 'coin-1' }),
    createScreen: () => ({
      Renderers: [
        rendering(EntitySystem.STATE_PERMANENT_CREATE_ENTITY, {
          render: (created) => {
            for (const { entity } of created) {
              const render = entity.getComponent('render');
              if (render) render.node ??= child(root, entity.type);
            }
          },
        }),
      ],
      Reactions: [deliveryPopUpReactions(popUp, state)],
    }),
  });
  expect(popUp.bindTarget?.name).toBe('delivery-1');
});
