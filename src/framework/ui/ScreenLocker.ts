import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { inBackground } from '../inBackground';
import { BackdropController } from './backdrop/BackdropController';
import type { BackdropManager } from './backdrop/BackdropManager';
import { SpinnerComponent } from './SpinnerComponent';

declare module '#core/di/Services' {
  interface Services {
    ScreenLocker: ScreenLocker;
  }
}

/** Blocks touches while the game waits, for example for the backend. */
export interface ScreenLocker {
  lock(): Promise<void>;
  /** Ends the latest lock. Does nothing if there is none. */
  unlock(): Promise<void>;
}

export interface BackdropScreenLockerOptions {
  readonly backdropManager: BackdropManager;
  /** Shown while the screen is locked. The bundle of a path must be open. */
  readonly spinner?: Prefab | string;
}

/** Covers the scene with a backdrop and a spinner, which makes room for a window that comes up meanwhile. */
export class BackdropScreenLocker implements ScreenLocker {
  readonly #options: BackdropScreenLockerOptions;
  /** The backdrop that is locked. All locks end with its scene. */
  #layer: BackdropController | null = null;
  #locks = 0;
  #spinner: Node | null = null;

  constructor(options: BackdropScreenLockerOptions) {
    this.#options = options;
  }

  async lock(): Promise<void> {
    const { backdropManager } = this.#options;
    const layer = backdropManager.getController();
    if (layer !== this.#layer) {
      this.#layer = layer;
      this.#locks = 0;
      this.#spinner = null;
      const makeRoom = (node: Node) => node !== this.#spinner && inBackground(this.#hideSpinner());
      layer.node.on(BackdropController.EVENT_HIGHLIGHT, makeRoom);
    }
    this.#locks++;
    await backdropManager.show();
    if (layer !== backdropManager.getController()) return;
    backdropManager.stashHighlight();
    await this.#showSpinner();
  }

  async unlock(): Promise<void> {
    const { backdropManager } = this.#options;
    if (this.#locks === 0 || this.#layer !== backdropManager.getController()) return;
    this.#locks--;
    await this.#hideSpinner();
    if (this.#layer !== backdropManager.getController()) return;
    // Windows that were opened meanwhile must stay visible and touchable.
    const opened = [...backdropManager.getController().getHighlightedNodes()];
    backdropManager.restoreHighlight();
    for (const node of opened) backdropManager.highlight(node);
    await backdropManager.hide();
  }

  async #showSpinner(): Promise<void> {
    const { backdropManager, spinner } = this.#options;
    if (!spinner || this.#spinner) return;
    this.#spinner = instantiate(spinner);
    // A child of the layer would be as transparent as the layer.
    backdropManager.getController().node.parent!.addChild(this.#spinner);
    backdropManager.highlight(this.#spinner);
    await this.#spinner.getComponent(SpinnerComponent)?.show();
  }

  async #hideSpinner(): Promise<void> {
    const spinner = this.#spinner;
    this.#spinner = null;
    await spinner?.getComponent(SpinnerComponent)?.hide();
    spinner?.destroy();
  }
}
