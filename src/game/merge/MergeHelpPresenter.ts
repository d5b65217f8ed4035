import { GridViewComponent } from '#board/view/GridViewComponent';
import type { EventEmitter } from '#core/events/EventEmitter';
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
  constructor(private readonly options: MergeHelpPresenterOptions) {}

  async init(): Promise<void> {
    const { windows, grid, orders } = this.options;
    windows.on(WindowManager.EVENT_SHOW, this.#end, this);
    windows.on(WindowManager.EVENT_CLOSE_WINDOWS, this.#allow, this);
    grid.on(GridViewComponent.EVENT_DRAG_START, this.#end, this);
    grid.on(GridViewComponent.EVENT_DROP, this.#allow, this);
    orders.on('touch-start', this.#pause, this, true);
  }

  release(): void {
    const { windows, grid, orders } = this.options;
    windows.remove(null, null, this);
    grid.off(GridViewComponent.EVENT_DRAG_START, this.#end, this);
    grid.off(GridViewComponent.EVENT_DROP, this.#allow, this);
    orders.off('touch-start', this.#pause, this);
  }

  #pause({ touch }: TouchEvent): void {
    this.#end();
    void touch.released.then(() => this.#allow());
  }

  #end(): void {
    this.options.scene.switchHelpSystem(false);
  }

  #allow(): void {
    this.options.scene.switchHelpSystem(true);
  }
}
