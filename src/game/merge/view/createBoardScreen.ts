import { EntitySystem } from '#board/systems/EntitySystem';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { rendering } from '#board/systems/render-system/RenderSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { Playback } from '../../configs/AudioConfig';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { silentScreen } from '../assembly/silentScreen';
import { type BoardGrid, createItemRenderer } from './boardGrid';
import { createReactions } from './createReactions';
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
}

function orderReactions({ OrderCollection }: BoardParts, orders: OrdersView): ReactionTable[number] {
  const show = {
    build: () => {
      orders.show(OrderCollection.getAvailableTasks());
      return [];
    },
  };
  return [
    reaction(TaskSystem.STATE_CREATE_TASKS, show),
    reaction(TaskSystem.STATE_UPDATE_TASKS, show),
    reaction(TaskSystem.STATE_COMPLETE_TASK, show),
  ];
}

/** Shows a board to the player. */
export function createBoardScreen(
  board: BoardParts,
  { grid, orders }: BoardScreenViews,
  { playSound, ...services }: BoardScreenServices,
): BoardScreen {
  const renderer = createItemRenderer();
  return {
    ...silentScreen(board),
    ...services,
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
      ...createReactions(board, { selection: grid.selection, inventory: grid.node, playSound }),
      orderReactions(board, orders),
    ],
  };
}
