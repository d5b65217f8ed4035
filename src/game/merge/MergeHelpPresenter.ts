import { GridViewComponent } from '#board/view/GridViewComponent';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { Touch } from '#engine/input/Touch';
import type { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import type { Presenter } from '#framework/presenters/Presenter';
import { WindowManager } from '#framework/ui/windows/WindowManager';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    MergeHelp: MergeHelpPresenter;
  }
}

export interface MergeHelpPresenterOptions {
  readonly windows: EventEmitter;
  /** The cells of the board. */
  readonly grid: Node;
  /** The list of orders. A hint scrolls it to an order. */
  readonly orders: Node;
  readonly scene: { switchHelpSystem(on: boolean): void };
}

/** Switches the hints of the board off while a window is open, the player drags an item or touches the orders. */
export class MergeHelpPresenter implements Presenter {
  /** What the player is doing. Hints come back when all of it is over. */
  readonly #doings = new Set<'window' | 'drag' | Touch>();

  constructor(private readonly options: MergeHelpPresenterOptions) {}

  async init(): Promise<void> {
    const { windows, grid, orders } = this.options;
    windows.on(WindowManager.EVENT_SHOW, () => this.#begin('window'), this);
    windows.on(WindowManager.EVENT_CLOSE_WINDOWS, () => this.#end('window'), this);
    grid.on(GridViewComponent.EVENT_DRAG_START, () => this.#begin('drag'), this);
    grid.on(GridViewComponent.EVENT_DROP, () => this.#end('drag'), this);
    const touched = ({ touch }: TouchEvent) => {
      this.#begin(touch);
      void touch.released.then(() => this.#end(touch));
    };
    orders.on('touch-start', touched, this, true);
  }

  release(): void {
    const { windows, grid, orders } = this.options;
    windows.remove(null, null, this);
    for (const node of [grid, orders]) node.off(undefined, undefined, this);
    this.#doings.clear();
  }

  #begin(doing: 'window' | 'drag' | Touch): void {
    this.#doings.add(doing);
    this.options.scene.switchHelpSystem(false);
  }

  #end(doing: 'window' | 'drag' | Touch): void {
    if (this.#doings.delete(doing) && this.#doings.size === 0) this.options.scene.switchHelpSystem(true);
  }
}
