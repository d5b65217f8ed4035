import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';
import { call, seq, wait } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowController } from '#framework/ui/windows/WindowController';
import { WindowManager } from '#framework/ui/windows/WindowManager';

/** Seconds in which the player sees the window and stops tapping what it covers. */
const LOOK = 0.25;
const LOOKING = 'looking';

/**
 * Has the windows open in the running scene, below its node: the scene is dim while there is one, the one that is seen
 * stands above the dim layer, and nothing else takes touches.
 */
export class WindowManagerComponent extends Component {
  static override readonly requires = [WindowController];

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

  /** The first window waits until the scene is dim. */
  #dim(): Promise<void> {
    return this.#backdrop.show();
  }

  #brighten(): void {
    inBackground(this.#backdrop.hide());
  }

  #lift(window: WindowComponent): void {
    // A player who taps fast must not press what is only coming up.
    this.#backdrop.highlight(window, { input: false });
  }

  /** Closes windows with `outerClose` when this node is touched. */
  #connect(window: WindowComponent): void {
    if (!window.isValid) return;
    const connect = () => {
      this.node.on('touch-end', window.emitOuterClose, window);
      this.#backdrop.attachInput(this);
      this.#backdrop.attachInput(window);
    };
    window.node.run(seq(wait(LOOK), call(connect)), LOOKING);
  }

  #disconnect(window: WindowComponent): void {
    window.node.stopRuns(LOOKING);
    this.node.off('touch-end', window.emitOuterClose, window);
    this.#backdrop.detachInput(this);
    this.#backdrop.detachInput(window);
  }

  #lower(window: WindowComponent): void {
    this.#backdrop.unhighlight(window);
  }
}
