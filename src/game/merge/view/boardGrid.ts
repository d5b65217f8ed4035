import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import { EntityRenderer } from '#board/view/EntityRenderer';
import { EntityViewComponent } from '#board/view/EntityViewComponent';
import { GridViewComponent } from '#board/view/GridViewComponent';
import { SelectionViewComponent } from '#board/view/SelectionViewComponent';
import { colour } from '#content/palette';
import type { PictureIn, PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { prefabs } from '#engine/scenes/prefabs';
import { has, picture, tree } from '#engine/scenes/tree';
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

/**
 * Most items are a picture on a node as large as a cell, so that small ones can be touched easily. A special one has a
 * prefab of its own, named after it: "merge/prefabs/items/coin-5".
 */
function buildItem({ type }: Entity): Node {
  const own = prefabs.get(`merge/prefabs/items/${type}`);
  if (own) return own.build();
  const sprite = item(type, ITEM, { name: 'sprite' });
  return tree(type, { width: CELL, height: CELL }, sprite, has(EntityViewComponent, { sprite }));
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
    view: node.addComponent(GridViewComponent, {
      cells,
      entities,
      buildCell: cell,
      eventTrigger: 'OnTouchEnd',
      draggable: true,
      holding: true,
    }),
    selection: node.addComponent(SelectionViewComponent, { target: frame }),
  };
}
