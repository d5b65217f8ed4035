import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import { EntityRenderer } from '#board/view/EntityRenderer';
import { GridViewComponent } from '#board/view/GridViewComponent';
import { SelectionViewComponent } from '#board/view/SelectionViewComponent';
import { colour } from '#content/palette';
import type { PictureIn, PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { picture, tree } from '#engine/scenes/tree';
import { icon, item } from '#game/kit/pieces/pictures';
import { itemMarks } from './itemMarks';

const [COLUMNS, ROWS, CELL] = [7, 9, 96];
const ITEM = 84;
const SIZE = { width: COLUMNS * CELL, height: ROWS * CELL };

const art = (name: PictureIn<'merge/images/board'>): PicturePath => `merge/images/board/${name}`;

/** The background of a cell, in two alternating colours. Disabled cells have none. */
const cell = ({ row, col, isEnabled }: Cell): Node => {
  const size = { width: CELL, height: CELL };
  return isEnabled ? picture(art((row + col) % 2 ? 'cell-1' : 'cell-0'), size) : tree('cell', size);
};

/** The node is as large as a cell, so that small items can be touched easily. */
function buildItem({ type }: Entity) {
  const sprite = item(type, ITEM, { name: 'sprite' });
  return { node: tree(type, { width: CELL, height: CELL }, sprite), sprite };
}

export const createItemRenderer = (): EntityRenderer =>
  new EntityRenderer({ build: buildItem, decorators: itemMarks });

export interface BoardGrid {
  readonly node: Node;
  readonly view: GridViewComponent;
  readonly selection: SelectionViewComponent;
}

/** The layers of the board from below: cells, rim, items, and the frame around the selected item. */
export function boardGrid(): BoardGrid {
  const cells = tree('cells');
  const entities = tree('entities');
  const frame = icon(art('selection'), 112, { name: 'selection' });
  const node = tree(
    'grid',
    SIZE,
    picture('resources/common/white', { ...SIZE, color: colour('sand') }),
    cells,
    picture(art('frame'), { width: SIZE.width + 28, height: SIZE.height + 30, y: -1 }),
    entities,
    frame,
  );
  return {
    node,
    view: node.addComponent(GridViewComponent, { cells, entities, buildCell: cell }),
    selection: node.addComponent(SelectionViewComponent, { target: frame }),
  };
}
