import { bundles } from '#engine/assets/bundles';
import type { Vec2 } from '#engine/geometry';
import type { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { destroySelf, seq, to } from '#engine/runs/steps';
import { picture, tree } from '#engine/scenes/tree';
import type { Exhibit } from '../Exhibit';
import { item } from '../pieces';

const [COLUMNS, ROWS, CELL] = [7, 9, 96];

/** Row by row; an item behind "%" lies under a web, and comes free when an equal one is merged into it. */
const START = `
  box-1           box-2            %tool-box-4      box-1            %garden-box-4    box-3            box-2
  box-3           %seedbag-flowers-4 seedbag-flowers-3  %fridge-food-5   %diving-box-2    %coin-3          box-1
  %garden-box-3   seedbag-flowers-1  .                shipping-box-2   coin-1           tool-box-2       %fridge-drink-3
  coin-2          seedbag-flowers-1  .                shipping-box-1   .                tool-box-2       energy-1
  .               .                garden-box-6     .                shipping-box-6   .                fridge-food-2
  seedbag-bush-2   .                shipping-box-1   .                .                coin-1           fridge-food-2
  %seedbag-bush-3  seedbag-bush-1    .                ruby-1           ruby-1           tool-sculpt-3    %tool-sculpt-4
  box-2           %ruby-3          seedbag-bush-1    energy-1         shipping-box-3   %tool-dye-3      box-3
  box-1           box-3            %souvenir-box-2  %chest-1         box-2            box-1            box-2
`;

interface Piece {
  readonly name: string;
  readonly node: Node;
  readonly isFixed: boolean;
}

const center = (cell: number): Vec2 => ({
  x: ((cell % COLUMNS) - (COLUMNS - 1) / 2) * CELL,
  y: ((ROWS - 1) / 2 - Math.floor(cell / COLUMNS)) * CELL,
});

function cellAt({ x, y }: Vec2): number | null {
  const column = Math.floor(x / CELL + COLUMNS / 2);
  const row = Math.floor(ROWS / 2 - y / CELL);
  return column >= 0 && column < COLUMNS && row >= 0 && row < ROWS ? row * COLUMNS + column : null;
}

function nextLevel(name: string): string | null {
  const [, family, level] = /^(.*)-(\d+)$/.exec(name)!;
  const next = `${family}-${Number(level) + 1}`;
  return bundles.get('merge')?.get(`images/entities/${family}/${next}`) ? next : null;
}

/** Items to drag about: two equal ones become the next. The game's own board has many more rules. */
class Grid {
  readonly #items = tree('items');
  readonly #selection = picture('merge/images/board/selection', { active: false });
  readonly #pieces: (Piece | null)[] = Array<null>(COLUMNS * ROWS).fill(null);
  readonly node = tree(
    'board',
    {},
    picture('merge/images/board/frame', { width: COLUMNS * CELL + 32, height: ROWS * CELL + 34, y: -1 }),
    tree(
      'cells',
      {},
      ...this.#pieces.map((_, cell) => picture(`merge/images/board/cell-${cell % 2}`, center(cell))),
    ),
    this.#selection,
    this.#items,
  );

  constructor(names: readonly string[]) {
    names.forEach((name, cell) => {
      if (name !== '.') this.#put(name.replace('%', ''), cell, name.startsWith('%'));
    });
  }

  #put(name: string, cell: number, isWebbed = false): Piece {
    const node = item(name, { ...center(cell), width: 86, height: 86 });
    const piece = { name, node, isFixed: isWebbed || name.startsWith('box-') };
    this.#pieces[cell] = piece;
    this.#items.addChild(node);
    if (isWebbed) node.addChild(picture('merge/images/board/web'));
    if (!piece.isFixed) this.#letDrag(piece);
    return piece;
  }

  #letDrag(piece: Piece): void {
    const { node } = piece;
    let grip: Vec2 = { x: 0, y: 0 };
    node.on('touch-start', ({ touch }: TouchEvent) => {
      const { x, y } = touch.at(this.#items);
      grip = { x: node.x - x, y: node.y - y };
      node.stopRuns();
      node.zIndex = 1;
      node.run(to(0.1, { scale: 1.2 }));
      this.#select(this.#pieces.indexOf(piece));
    });
    node.on('touch-move', ({ touch }: TouchEvent) => {
      const { x, y } = touch.at(this.#items);
      node.position = { x: x + grip.x, y: y + grip.y };
    });
    for (const end of ['touch-end', 'touch-cancel']) node.on(end, () => this.#drop(piece));
  }

  #drop(piece: Piece): void {
    const from = this.#pieces.indexOf(piece);
    const goal = cellAt(piece.node.position) ?? from;
    const other = this.#pieces[goal] ?? null;
    const next = other?.name === piece.name && other !== piece ? nextLevel(piece.name) : null;
    if (next) return this.#merge(piece, other!, next);
    const isFree = !other?.isFixed;
    if (isFree) {
      this.#pieces[from] = other;
      this.#pieces[goal] = piece;
      if (other) this.#settle(other, from);
    }
    this.#settle(piece, isFree ? goal : from);
    this.#select(isFree ? goal : from);
  }

  #settle({ node }: Piece, cell: number): void {
    node.zIndex = 0;
    node.run(to(0.25, { position: center(cell), scale: 1 }, easings.quadOut));
  }

  #merge(piece: Piece, other: Piece, next: string): void {
    const cell = this.#pieces.indexOf(other);
    this.#pieces[this.#pieces.indexOf(piece)] = null;
    piece.node.destroy();
    other.node.destroy();
    const { node } = this.#put(next, cell);
    node.scale = 0.5;
    node.run(to(0.45, { scale: 1 }, easings.backOut));
    const light = picture('merge/images/board/glow', { ...center(cell), scale: 0.8 });
    light.run(seq(to(0.5, { scale: 2.4, opacity: 0 }, easings.quadOut), destroySelf()));
    this.#items.addChild(light, 0);
    this.#select(cell);
  }

  #select(cell: number): void {
    this.#selection.active = true;
    this.#selection.position = center(cell);
    this.#selection.stopRuns();
    this.#selection.scale = 1.2;
    this.#selection.run(to(0.2, { scale: 1 }, easings.backOut));
  }
}

export const board: Exhibit = {
  title: 'Board',
  icon: 'resources/common/board',
  hint: 'Drag an item onto an equal one: they become the next. Webs give way, boxes do not.',
  build: () => new Grid(START.trim().split(/\s+/)).node,
};
