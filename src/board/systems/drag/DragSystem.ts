import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { Spot } from '../../entities/Spot';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { Input } from '../../input/Input';
import type { InputData } from '../../input/InputData';
import { InputSystem } from '../../input/InputSystem';
import { EmptyCellRetriever } from '../../retrievers/EmptyCellRetriever';
import { PipelineProcessSystem } from '../System';
import type { DragData, DragHandler } from './DragHandler';

export interface DragSystemOptions {
  world: World;
  /** Called in this order at a drop, until one takes the item. */
  handlers?: readonly DragHandler[];
}

/** Moves items that the player drags. */
export class DragSystem extends PipelineProcessSystem {
  static readonly STATE_DRAG = setState<DragData>(Symbol('DragSystem.STATE_DRAG'));
  static readonly STATE_DRAG_START = setState<DragData>(Symbol('DragSystem.STATE_DRAG_START'));
  static readonly STATE_DRAG_ENTER = setState<DragData>(Symbol('DragSystem.STATE_DRAG_ENTER'));
  static readonly STATE_DRAG_LEAVE = setState<DragData>(Symbol('DragSystem.STATE_DRAG_LEAVE'));
  /** The dropped item and the cell that it has been put into. */
  static readonly STATE_DROP = setState<Spot>(Symbol('DragSystem.STATE_DROP'));
  /** The item that had to make room for the dropped one, and its new cell. */
  static readonly STATE_MOVE = setState<{ cell: Cell; entity: Entity }>(Symbol('DragSystem.STATE_MOVE'));

  readonly #handlers: readonly DragHandler[];

  constructor({ world, handlers = [] }: DragSystemOptions) {
    super({ world });
    this.#handlers = handlers;
  }

  override process(): boolean {
    const input = this.world.getState(InputSystem.STATE)?.data.input.currentInput;
    if (!input?.data.entity?.hasEnabledComponent('drag')) return false;
    if (isDrag(input.data)) this.#follow(input.type, input.data);
    return true;
  }

  #follow(type: Input['type'], data: DragData): void {
    const world = this.world;
    switch (type) {
      case Input.TYPE_DRAG:
        world.setState(DragSystem.STATE_DRAG, data);
        for (const handler of this.#handlers) handler.onDrag(data);
        break;
      case Input.TYPE_DRAG_START:
        world.setState(DragSystem.STATE_DRAG_START, data);
        for (const handler of this.#handlers) handler.onDragStart(data);
        break;
      case Input.TYPE_DRAG_ENTER:
        world.setState(DragSystem.STATE_DRAG_ENTER, data);
        for (const handler of this.#handlers) handler.onDragEnter(data);
        break;
      case Input.TYPE_DRAG_LEAVE:
        world.setState(DragSystem.STATE_DRAG_LEAVE, data);
        for (const handler of this.#handlers) handler.onDragLeave(data);
        break;
      case Input.TYPE_DROP:
        this.#drop(data);
        for (const handler of this.#handlers) handler.onDragEnd(data);
    }
  }

  #drop(data: DragData): void {
    const { grid, startCell, entity } = data;
    // It was merged, sold or moved during the drag. Placing it again would duplicate it.
    if (startCell.getEntity(entity.layer) !== entity) return;
    startCell.setEntity(null, entity.layer);

    if (this.#handlers.some((handler) => handler.onDrop(data))) return;

    const wanted = entity.hasEnabledComponent('moveOnDrop') && data.cell ? data.cell : startCell;
    const cell = this.#makeRoom(grid, wanted);
    cell.setEntity(entity);
    this.world.setState(DragSystem.STATE_DROP, { grid, cell, entity });
  }

  /**
   * Moves the item in the cell to the nearest empty cell and returns the cell. If the item cannot move, returns the
   * nearest empty cell.
   */
  #makeRoom(grid: Spot['grid'], cell: Cell): Cell {
    const occupant = cell.getEntity();
    if (!occupant) return cell;
    const [[free] = []] = new EmptyCellRetriever({ cell, limit: 1 }).retrieve(grid);
    // There is always an empty cell: the one from which the drag started.
    if (!free || !occupant.hasEnabledComponent('moveOnDrop')) return free ?? cell;
    cell.setEntity(null);
    free.setEntity(occupant);
    this.world.setState(DragSystem.STATE_MOVE, { cell: free, entity: occupant });
    return cell;
  }
}

const isDrag = (data: InputData): data is DragData => !!(data.grid && data.startCell && data.entity);
