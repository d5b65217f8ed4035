import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import type { BackdropController } from './backdrop/BackdropController';
import type { BackdropManager } from './backdrop/BackdropManager';
import { SpinnerComponent } from './SpinnerComponent';

declare module '#core/di/Services' {
  interface Services {
    ScreenLocker: ScreenLocker;
  }
}

/** Takes the player's touches while the game waits for something outside of it. */
export interface ScreenLocker {
  lock(): Promise<void>;
  /** Ends the last lock; without one it does nothing. */
  unlock(): Promise<void>;
}

export interface BackdropScreenLockerOptions {
  readonly backdropManager: BackdropManager;
  /** Stands out while the screen is locked. A path needs its bundle to be open. */
  readonly spinner?: Prefab | string;
}

/** Dims the scene, with nothing but a spinner above. */
export class BackdropScreenLocker implements ScreenLocker {
  readonly #options: BackdropScreenLockerOptions;
  /** The dim layer that is locked. It goes with its scene, and all locks with it. */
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
    // A window that has opened meanwhile must stay in sight and take touches.
    const opened = [...backdropManager.getController().getHighlightedNodes()];
    backdropManager.restoreHighlight();
    for (const node of opened) backdropManager.highlight(node);
    await backdropManager.hide();
  }

  async #showSpinner(): Promise<void> {
    const { backdropManager, spinner } = this.#options;
    if (!spinner || this.#spinner) return;
    this.#spinner = instantiate(spinner);
    backdropManager.getController().node.addChild(this.#spinner);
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
