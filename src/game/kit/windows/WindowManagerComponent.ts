import { Inject } from '#core/di/Inject';
import type { NodeEvent } from '#engine/input/NodeEvent';
import { Component } from '#engine/nodes/Component';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import { AFTER_PRESS, LateTapFilter } from '#framework/ui/LateTapFilter';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowController } from '#framework/ui/windows/WindowController';
import { WindowManager } from '#framework/ui/windows/WindowManager';

/** Seconds for which a new window ignores taps. They were meant for the scene below it. */
const LOOK = 0.25;

/** A drag beside a window must not move the map below it. */
const stop = (event: NodeEvent) => event.stopPropagation();

/**
 * Opens the windows of the running scene below its node. While a window is open, the scene is dim. The front window is
 * above the dim layer, and only this window can be touched.
 */
export class WindowManagerComponent extends Component {
  static override readonly requires = [WindowController, LateTapFilter];

  get #windows() {
    return Inject(this, 'WindowManager');
  }

  get #backdrop() {
    return Inject(this, 'BackdropManager');
  }

  override onLoad(): void {
    const windows = this.#windows;
    windows.removeAll();
    windows.on(WindowManager.EVENT_OPEN_WINDOWS, this.#dim, this);
    windows.on(WindowManager.EVENT_SHOW, this.#lift, this);
    windows.on(WindowManager.EVENT_SHOWN, this.#connect, this);
    windows.on(WindowManager.EVENT_HIDE, this.#disconnect, this);
    windows.on(WindowManager.EVENT_HIDDEN, this.#lower, this);
    windows.on(WindowManager.EVENT_CLOSE_WINDOWS, this.#brighten, this);
    scenes.current.on('leave', () => windows.leaveScene(), this);
    windows.setController(this.node.need(WindowController));
  }

  override onDestroy(): void {
    this.#windows.remove(null, null, this);
  }

  /** The first window appears only after the scene is dim. */
  #dim(): Promise<void> {
    return this.#backdrop.show();
  }

  #brighten(): void {
    inBackground(this.#backdrop.hide());
  }

  #lift(window: WindowComponent): void {
    this.node.emit('appear');
    // A player who taps quickly must not press a button of a window that is still appearing.
    this.#backdrop.highlight(window, { input: false });
  }

  /** Closes a window with `outerClose` when the player touches the screen beside it. */
  #connect(window: WindowComponent): void {
    if (!window.isValid) return;
    this.node.need(LateTapFilter).ignoreAll(LOOK);
    this.node.on('touch-end', window.emitOuterClose, window);
    this.node.on('touch-move', stop, window);
    this.#backdrop.attachInput(this);
    this.#backdrop.attachInput(window);
  }

  #disconnect(window: WindowComponent): void {
    this.node.off('touch-end', window.emitOuterClose, window);
    this.node.off('touch-move', stop, window);
    this.#backdrop.detachInput(this);
    this.#backdrop.detachInput(window);
    if (this.#windows.getCurrentWindow()) return;
    // A player who taps on where the window had its cross must not press what lies below it.
    for (const filter of scenes.current.findComponents(LateTapFilter)) filter.begin(AFTER_PRESS);
  }

  #lower(window: WindowComponent): void {
    this.#backdrop.unhighlight(window);
  }
}
