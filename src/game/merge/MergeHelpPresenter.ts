import { GridViewComponent } from '#board/view/GridViewComponent';
import type { EventEmitter } from '#core/events/EventEmitter';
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
  readonly scene: { switchHelpSystem(on: boolean): void };
}

/** Switches the hints of the board off while a window is open or the player drags an item. */
export class MergeHelpPresenter implements Presenter {
  constructor(private readonly options: MergeHelpPresenterOptions) {}

  async init(): Promise<void> {
    const { windows, grid } = this.options;
    windows.on(WindowManager.EVENT_SHOW, this.#end, this);
    windows.on(WindowManager.EVENT_CLOSE_WINDOWS, this.#allow, this);
    grid.on(GridViewComponent.EVENT_DRAG_START, this.#end, this);
    grid.on(GridViewComponent.EVENT_DROP, this.#allow, this);
  }

  release(): void {
    const { windows, grid } = this.options;
    windows.remove(null, null, this);
    grid.off(GridViewComponent.EVENT_DRAG_START, this.#end, this);
    grid.off(GridViewComponent.EVENT_DROP, this.#allow, this);
  }

  #end(): void {
    this.options.scene.switchHelpSystem(false);
  }

  #allow(): void {
    this.options.scene.switchHelpSystem(true);
  }
}
