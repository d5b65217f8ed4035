import type { Entity } from '#board/entities/Entity';
import { DragSystem } from '#board/systems/drag/DragSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { rendering } from '#board/systems/render-system/RenderSystem';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { nodeOf } from '#board/view/nodeOf';
import type { BoardParts, BoardScreen } from '../assembly/BoardSurroundings';
import { silentScreen } from '../assembly/silentScreen';
import { type BoardGrid, createItemRenderer } from './boardGrid';

/** A reaction that is over at once. */
const immediate = <Item>(show: (record: Item) => void): GameActionBuilder<Item> => ({
  build: (records) => {
    records.forEach(show);
    return [];
  },
});

/** What is necessary to play: items follow the finger, lie in their cells, and the selected one has its frame. */
function plainReactions({ view, selection }: BoardGrid): ReactionTable[number] {
  const settle = immediate(({ entity }: { entity: Entity }) => {
    const [node, place] = [nodeOf(entity), view.placeOf(entity)];
    if (node && place) Object.assign(node, { position: place, zIndex: entity.layer });
  });
  return [
    reaction(
      DragSystem.STATE_DRAG,
      immediate(({ entity, position }) => {
        const node = nodeOf(entity);
        if (node && position) Object.assign(node, { position: { ...position }, zIndex: 2 * entity.layer });
      }),
    ),
    reaction(DragSystem.STATE_DROP, settle),
    reaction(DragSystem.STATE_MOVE, settle),
    reaction(
      SelectionSystem.STATE_SELECTION,
      immediate(({ cell, entity }) => void (cell && entity ? selection.show(cell) : selection.hide())),
    ),
  ];
}

/** Shows a board to the player. */
export function createBoardScreen(
  board: BoardParts,
  grid: BoardGrid,
  services: Pick<BoardScreen, 'BackdropEntityValidator' | 'NoCurrentWindow'>,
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
    Reactions: [...silent.Reactions, plainReactions(grid)],
  };
}
