import type { Entity } from '#board/entities/Entity';
import { EntitySystem } from '#board/systems/EntitySystem';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { rendering } from '#board/systems/render-system/RenderSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { Playback } from '../../configs/AudioConfig';
import { hideDecorators, showDecorators } from '#board/view/builders/entityViewChanges';
import { viewOf } from '#board/view/viewOf';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { silentScreen } from '../assembly/silentScreen';
import { MergeDecoratorTypes } from '../boardNames';
import { type BoardGrid, createItemRenderer } from './boardGrid';
import { CompleteTaskAnimationBuilder } from './CompleteTaskAnimationBuilder';
import { createReactions } from './createReactions';
import { FlyingRewards, type Purses } from './FlyingRewards';
import type { OrdersView } from './OrdersView';

export interface BoardScreenServices extends Pick<
  BoardScreen,
  'BackdropEntityValidator' | 'NoCurrentWindow'
> {
  playSound(this: void, name: Playback): void;
}

export interface BoardScreenViews {
  readonly grid: BoardGrid;
  readonly orders: OrdersView;
  readonly player: { readonly purses: Purses };
}

/** Ticks the items that an order wants. */
const tick = ({ entities }: { entities: readonly Entity[] }): void => {
  for (const entity of entities) {
    const isWanted = entity.getComponent('taskPart')?.isActive() ?? false;
    const change = isWanted ? showDecorators : hideDecorators;
    const view = viewOf(entity);
    if (view) change(MergeDecoratorTypes.Task)(view, entity);
  }
};

function orderReactions(
  { OrderCollection }: BoardParts,
  orders: OrdersView,
  rewards: FlyingRewards,
): ReactionTable[number] {
  const show = {
    build: () => {
      orders.show(OrderCollection.getAvailableTasks());
      return [];
    },
  };
  const complete = new CompleteTaskAnimationBuilder({ orders, rewards });
  const mark = {
    build: (updates: readonly { entities: readonly Entity[] }[]) => {
      updates.forEach(tick);
      return [];
    },
  };
  return [
    // Before the list is shown anew, without the card that it needs.
    reaction(TaskSystem.STATE_COMPLETE_TASK, complete),
    reaction(TaskSystem.STATE_CREATE_TASKS, show),
    reaction(TaskSystem.STATE_UPDATE_TASKS, show),
    reaction(TaskSystem.STATE_UPDATE_TASKS, mark),
  ];
}

/** Shows a board to the player. */
export function createBoardScreen(
  board: BoardParts,
  { grid, orders, player }: BoardScreenViews,
  { playSound, ...services }: BoardScreenServices,
): BoardScreen {
  const rewards = new FlyingRewards(player.purses, playSound);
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
      orderReactions(board, orders, rewards),
    ],
  };
}
