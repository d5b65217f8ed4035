import { EntitySystem } from '#board/systems/EntitySystem';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { rendering } from '#board/systems/render-system/RenderSystem';
import type { Playback } from '../../configs/AudioConfig';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { silentScreen } from '../assembly/silentScreen';
import { type BoardGrid, createItemRenderer } from './boardGrid';
import { createReactions } from './createReactions';

export interface BoardScreenServices extends Pick<
  BoardScreen,
  'BackdropEntityValidator' | 'NoCurrentWindow'
> {
  playSound(this: void, name: Playback): void;
}

/** Shows a board to the player. */
export function createBoardScreen(
  board: BoardParts,
  grid: BoardGrid,
  { playSound, ...services }: BoardScreenServices,
): BoardScreen {
  const renderer = createItemRenderer();
  const silent = silentScreen(board);
  return {
    ...silent,
    ...services,
    Renderers: [
      rendering(GridDataLoader.stateOf('tiles'), {
        render: (grids) => grids.forEach((tiles) => grid.view.renderGrid(tiles, renderer)),
      }),
      rendering(EntitySystem.STATE_CREATE_ENTITY, {
        render: (created) => created.forEach(({ entity }) => grid.view.renderEntity(entity, renderer)),
      }),
    ],
    // Until there is a bag, items come from below the board.
    Reactions: createReactions(board, { selection: grid.selection, inventory: grid.node, playSound }),
  };
}
