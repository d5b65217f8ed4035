import type { Vec2 } from '#engine/geometry';
import type { Touch } from '#engine/input/Touch';
import type { TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import type { Grid } from '../entities/Grid';
import type { InputData } from '../input/InputData';
import type { EntityRenderer } from './EntityRenderer';
import type { GridViewDecoratorComponent } from './GridViewDecoratorComponent';
import { nodeOf } from './nodeOf';

/** Whether an item is chosen as soon as it is touched, or when the finger is lifted over it. */
type GridViewEventTrigger = 'OnTouchStart' | 'OnTouchEnd';

/** A touch that started on an item, until the finger is lifted. */
interface Gesture {
  readonly touch: Touch;
  readonly entity: Entity;
  readonly startCell: Cell;
  /** The cell under the finger, or the last one before the finger left the board. */
  cell: Cell;
  kind: 'press' | 'hold' | 'drag' | 'slide';
}

/** Whether a point lies on a cell or an item. The layers of both have the same coordinates. */
function isOn(entity: Entity, point: Vec2): boolean {
  const box = nodeOf(entity)?.box();
  if (!box) return false;
  const [x, y] = [point.x - box.x, point.y - box.y];
  return x >= 0 && x < box.width && y >= 0 && y < box.height;
}

/**
 * Shows the cells and items of a grid. Its node emits events about touches, with an `InputData` and the touch; the game
 * decides what they do.
 */
export class GridViewComponent extends Component {
  /** An item was chosen. */
  static readonly EVENT_INPUT = 'input';
  static readonly EVENT_HOLD_START = 'holdstart';
  static readonly EVENT_HOLD_END = 'holdend';
  static readonly EVENT_DRAG_START = 'dragstart';
  static readonly EVENT_DRAG = 'drag';
  static readonly EVENT_DRAG_LEAVE = 'dragleave';
  static readonly EVENT_DRAG_ENTER = 'dragenter';
  static readonly EVENT_DROP = 'drop';

  /** The layers of the cells and of the items, which have the same place and scale. */
  cells!: Node;
  entities!: Node;
  /** Builds the node of a cell. */
  buildCell!: (cell: Cell) => Node;
  eventTrigger: GridViewEventTrigger = 'OnTouchStart';
  /**
   * Whether items can be dragged. Otherwise, with "OnTouchStart", a finger that slides to another item chooses that
   * one, too.
   */
  draggable = false;
  /** Whether the player can hold an item by resting a finger on it. This needs "OnTouchEnd". */
  holding = false;
  /** Seconds after which a resting finger holds the item. */
  holdTime = 0.5;
  /** The distance, as the sum of both axes, after which a moving finger drags the item. */
  startMoveBoundary = 15;
  /** Decorators and render handlers are called whenever the whole board has been drawn. */
  decorators: readonly GridViewDecoratorComponent[] = [];
  renderHandlers: readonly (() => unknown)[] = [];

  #grid: Grid | null = null;
  #isAvailable: (cell: Node) => boolean = () => true;
  #gesture: Gesture | null = null;

  override onLoad(): void {
    this.entities.on('touch-move', (event) => this.#move(event as TouchEvent), this);
  }

  /** Draws the whole board, with its enabled cells in the middle. */
  renderGrid(grid: Grid, renderer: EntityRenderer): void {
    this.#grid = grid;
    const own = grid.getEnabledComponent('render');
    if (own) own.node = this.node;
    const { rows, cols, rowsOffset, colsOffset } = grid.visibleSize;
    for (const cell of grid.cells.flat()) {
      const render = cell?.getEnabledComponent('render');
      if (!cell || !render) continue;
      const node = this.buildCell(cell);
      render.node = node;
      node.position = {
        x: (cell.col - colsOffset - (cols - 1) / 2) * node.width,
        y: ((rows - 1) / 2 + rowsOffset - cell.row) * node.height,
      };
      this.cells.addChild(node);
    }
    grid.forEachEntities((entity) => this.renderEntity(entity, renderer));
    for (const decorator of this.decorators) decorator.render(grid);
    for (const handle of this.renderHandlers) handle();
  }

  /** Removes all cells and items, so that another board can be drawn. */
  clean(): void {
    for (const node of [...this.cells.children, ...this.entities.children]) node.detach(true);
  }

  /** Draws an item in its cell, unless it is drawn already. */
  renderEntity(entity: Entity, renderer: EntityRenderer): void {
    const node = renderer.render(entity);
    if (!node) return;
    node.zIndex = entity.layer;
    node.position = this.placeOf(entity) ?? node.position;
    this.entities.addChild(node);
    // Each item listens to its own touches. It gets none while it is flying or lies under the dim layer of a tutorial.
    node.on('touch-start', (event) => this.#start(entity, (event as TouchEvent).touch), this);
  }

  /** Returns the middle of the cells that the item covers, or null if it lies in none. */
  placeOf(entity: Entity): Vec2 | null {
    const places = (this.#grid?.filterCells((cell) => cell.entities.includes(entity)) ?? [])
      .map((cell) => nodeOf(cell)?.position)
      .filter((place) => place !== undefined);
    if (places.length === 0) return null;
    const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
    return { x: mean(places.map(({ x }) => x)), y: mean(places.map(({ y }) => y)) };
  }

  /** Sets which cells a finger can reach. Over any other cell, the last one that it has reached still counts. */
  setAvailableNodeHandler(isAvailable: (cell: Node) => boolean): void {
    this.#isAvailable = isAvailable;
  }

  /** Returns the cell under the finger. Beside the board, returns the last cell of the current touch, if any. */
  getCellByTouch(touch: Touch): Cell | null {
    const point = touch.at(this.entities);
    const below = this.#grid?.findCell((cell) => isOn(cell, point));
    const node = below && nodeOf(below);
    return node && this.#isAvailable(node) ? below : (this.#gesture?.cell ?? null);
  }

  /** Returns the cell under the finger if the item covers it. */
  #touchedCell(entity: Entity, touch: Touch): Cell | null {
    const point = touch.at(this.entities);
    return this.#grid?.findCell((cell) => cell.entities.includes(entity) && isOn(cell, point)) ?? null;
  }

  #start(entity: Entity, touch: Touch): void {
    if (this.#gesture || !this.#grid) return;
    const size = entity.getEnabledComponent('size');
    const isBroad = size !== null && size.rows > 1 && size.cols > 1;
    const startCell =
      (isBroad && this.#touchedCell(entity, touch)) ||
      this.#grid.findCell((cell) => cell.entities.includes(entity));
    if (!startCell) return;
    const gesture: Gesture = { touch, entity, startCell, cell: startCell, kind: 'press' };
    this.#gesture = gesture;
    // This also resolves when the item has been removed, or another node has taken over the touch.
    void touch.released.then(() => this.#end(gesture));
    if (this.eventTrigger === 'OnTouchStart') this.#tell(GridViewComponent.EVENT_INPUT, gesture);
    else if (this.holding && entity.hasEnabledComponent('hold')) this.scheduleOnce(this.#hold, this.holdTime);
  }

  readonly #hold = (): void => {
    const gesture = this.#gesture;
    if (!gesture) return;
    gesture.kind = 'hold';
    this.#tell(GridViewComponent.EVENT_HOLD_START, gesture);
  };

  #move({ touch }: TouchEvent): void {
    const gesture = this.#gesture;
    if (gesture?.touch !== touch || gesture.kind === 'hold' || gesture.kind === 'slide') return;
    if (gesture.kind === 'press') {
      const { start, location } = touch;
      if (Math.abs(location.x - start.x) + Math.abs(location.y - start.y) <= this.startMoveBoundary) return;
      if (!this.draggable) return this.#slide(gesture);
      this.unschedule(this.#hold);
      gesture.kind = 'drag';
      this.#tell(GridViewComponent.EVENT_DRAG_START, gesture);
    }
    const previous = gesture.cell;
    const next = this.getCellByTouch(touch) ?? previous;
    this.#tell(GridViewComponent.EVENT_DRAG, gesture, next);
    if (next === previous) return;
    this.#tell(GridViewComponent.EVENT_DRAG_LEAVE, gesture);
    gesture.cell = next;
    this.#tell(GridViewComponent.EVENT_DRAG_ENTER, gesture);
  }

  /** Chooses only one further item in a touch: the player means these two, not all items that the finger passes. */
  #slide(gesture: Gesture): void {
    const { touch, entity, startCell } = gesture;
    const cell = this.getCellByTouch(touch);
    if (this.eventTrigger !== 'OnTouchStart' || !cell || cell === startCell) return;
    const next = cell.getEntity();
    if (!next || next === entity) return;
    gesture.kind = 'slide';
    const data: InputData = { grid: this.#grid ?? undefined, cell, entity: next, move: true };
    this.node.emit(GridViewComponent.EVENT_INPUT, data, touch);
  }

  #end(gesture: Gesture): void {
    if (this.#gesture !== gesture) return;
    this.#gesture = null;
    this.unschedule(this.#hold);
    if (!this.isValid) return;
    const { kind, touch, entity } = gesture;
    if (kind === 'drag') this.#tell(GridViewComponent.EVENT_DROP, gesture);
    else if (kind === 'hold') this.#tell(GridViewComponent.EVENT_HOLD_END, gesture);
    else if (this.eventTrigger === 'OnTouchEnd' && this.#touchedCell(entity, touch))
      this.#tell(GridViewComponent.EVENT_INPUT, gesture);
  }

  #tell(event: string, { touch, entity, startCell, cell, kind }: Gesture, over = cell): void {
    const grid = this.#grid ?? undefined;
    const data: InputData =
      kind === 'drag'
        ? { grid, entity, startCell, cell: over, position: touch.at(this.entities) }
        : { grid, entity, cell: startCell };
    this.node.emit(event, data, touch);
  }
}
