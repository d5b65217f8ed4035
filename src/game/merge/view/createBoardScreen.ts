import { EntitySystem } from '#board/systems/EntitySystem';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { rendering } from '#board/systems/render-system/RenderSystem';
import type { Node } from '#engine/nodes/Node';
import type { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import type { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import type { Playback } from '#game/kit/sounds/AudioConfig';
import type { UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { silentScreen } from '../assembly/silentScreen';
import type { BoardTutorials } from '../tutorial/openTutorials';
import { type BoardGrid, createItemRenderer } from './boardGrid';
import { createReactions } from './createReactions';
import type { OrderList } from './orders/orderList';
import { orderReactions } from './orders/orderReactions';

export interface BoardScreenServices extends Pick<
  BoardScreen,
  'BackdropEntityValidator' | 'NoCurrentWindow'
> {
  playSound(this: void, name: Playback): void;
  readonly rewardEffects: RewardVFXDecorator;
  readonly tutorials: BoardTutorials;
}

export interface BoardScreenViews {
  readonly grid: BoardGrid;
  readonly orders: OrderList;
  readonly userItems: UserItemPresenter;
  /** The button of the inventory, from and to which items fly. */
  readonly inventory: Node;
  readonly cursor: CursorComponent;
}

/** Shows a board to the player. */
export function createBoardScreen(
  board: BoardParts,
  { grid, orders, userItems, inventory, cursor }: BoardScreenViews,
  { playSound, rewardEffects, tutorials, ...services }: BoardScreenServices,
): BoardScreen {
  const rewards = new FlyingRewards(() => userItems, rewardEffects);
  const renderer = createItemRenderer();
  return {
    ...silentScreen(board),
    ...services,
    ...tutorials.screen,
    Renderers: [
      rendering(GridDataLoader.stateOf('tiles'), {
        render: (grids) => grids.forEach((tiles) => grid.view.renderGrid(tiles, renderer)),
      }),
      rendering(EntitySystem.STATE_CREATE_ENTITY, {
        render: (created) => created.forEach(({ entity }) => grid.view.renderEntity(entity, renderer)),
      }),
    ],
    Reactions: [
      tutorials.player.reactions.complete,
      ...createReactions(board, {
        selection: grid.selection,
        inventory,
        rewards,
        cursor,
        playSound,
        orders,
      }),
      ...orderReactions(board, orders, rewards),
      tutorials.player.reactions.start,
    ],
  };
}
