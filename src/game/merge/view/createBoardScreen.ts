import { EntitySystem } from '#board/systems/EntitySystem';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { rendering } from '#board/systems/render-system/RenderSystem';
import type { Playback } from '../../configs/AudioConfig';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { silentScreen } from '../assembly/silentScreen';
import type { UserItemPresenter } from '../../presenters/UserItemPresenter';
import type { RewardVFXDecorator } from '../../ui/effects/RewardVFXDecorator';
import { type BoardGrid, createItemRenderer } from './boardGrid';
import { createReactions } from './createReactions';
import { FlyingRewards } from '../../rewards/view/FlyingRewards';
import type { OrderList } from './orders/orderList';
import { orderReactions } from './orders/orderReactions';

export interface BoardScreenServices extends Pick<
  BoardScreen,
  'BackdropEntityValidator' | 'NoCurrentWindow'
> {
  playSound(this: void, name: Playback): void;
  readonly rewardEffects: RewardVFXDecorator;
}

export interface BoardScreenViews {
  readonly grid: BoardGrid;
  readonly orders: OrderList;
  readonly userItems: UserItemPresenter;
}

/** Shows a board to the player. */
export function createBoardScreen(
  board: BoardParts,
  { grid, orders, userItems }: BoardScreenViews,
  { playSound, rewardEffects, ...services }: BoardScreenServices,
): BoardScreen {
  const rewards = new FlyingRewards(userItems, rewardEffects);
  const renderer = createItemRenderer();
  return {
    ...silentScreen(board),
    ...services,
    Tutorials: {},
    Renderers: [
      rendering(GridDataLoader.stateOf('tiles'), {
        render: (grids) => grids.forEach((tiles) => grid.view.renderGrid(tiles, renderer)),
      }),
      rendering(EntitySystem.STATE_CREATE_ENTITY, {
        render: (created) => created.forEach(({ entity }) => grid.view.renderEntity(entity, renderer)),
      }),
    ],
    Reactions: [
      // Until there is a bag, items come from below the board.
      ...createReactions(board, { selection: grid.selection, inventory: grid.node, rewards, playSound }),
      ...orderReactions(board, orders, rewards),
    ],
  };
}
