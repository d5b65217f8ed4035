import { EventEmitter } from '#core/events/EventEmitter';
import { runAll } from '#core/runAll';
import type { Node } from '#engine/nodes/Node';
import type { BackdropController, HighlightOptions, Target } from './BackdropController';

declare module '#core/di/Services' {
  interface Services {
    BackdropManager: BackdropManager;
  }
}

/**
 * The dim layer of the running scene. It counts its users: the layer appears for the first one, and disappears after
 * the last one. Each fade waits for the listeners of the event before it. Durations are in seconds.
 */
export class BackdropManager extends EventEmitter {
  static readonly EVENT_SHOW = Symbol('show');
  static readonly EVENT_SHOWN = Symbol('shown');
  static readonly EVENT_HIDE = Symbol('hide');
  static readonly EVENT_HIDDEN = Symbol('hidden');

  #controller: BackdropController | null = null;
  #enables = 0;
  #fades = 0;
  /** The number of users that no longer need touches to be blocked. */
  #tolerant = 0;

  /** Called by each scene with its own layer, which has no users yet. */
  setController(controller: BackdropController): void {
    this.#controller = controller;
    this.#enables = this.#fades = this.#tolerant = 0;
  }

  getController(): BackdropController {
    if (!this.#controller) throw new Error('No scene has a backdrop yet');
    return this.#controller;
  }

  get isEnabled(): boolean {
    return this.#enables > 0;
  }

  isShown(): boolean {
    return this.#fades > 0;
  }

  /** Blocks touches, except those of chosen nodes. */
  enable(): void {
    if (this.#enables === 0) this.getController().enable();
    this.#enables++;
    this.#filter();
  }

  disable(): void {
    this.#enables = Math.max(0, this.#enables - 1);
    if (this.#enables === 0) this.getController().disable();
    this.#filter();
  }

  /**
   * Called by a user that needs a dim screen for a while, but does not block touches any more. Other users may still do
   * so.
   */
  letThrough(isOpen = true): void {
    this.#tolerant += isOpen ? 1 : -1;
    this.#filter();
  }

  async fadeIn(duration?: number): Promise<void> {
    if (this.#fades++ > 0) return;
    const controller = this.getController();
    await runAll(
      () => this.emitToAll(BackdropManager.EVENT_SHOW),
      // All users may have called `hide` while the listeners were running.
      () => this.#fades > 0 && controller.fadeIn(duration),
      () => this.emitToAll(BackdropManager.EVENT_SHOWN),
    );
  }

  async fadeOut(duration?: number): Promise<void> {
    this.#fades = Math.max(0, this.#fades - 1);
    if (this.#fades > 0) return;
    const controller = this.getController();
    await runAll(
      () => this.emitToAll(BackdropManager.EVENT_HIDE),
      () => this.#fades === 0 && controller.fadeOut(duration),
      () => this.emitToAll(BackdropManager.EVENT_HIDDEN),
    );
  }

  /** Begins after the calling code has finished, and resolves when the layer is visible. */
  async show(duration?: number): Promise<void> {
    await Promise.resolve();
    this.enable();
    await this.fadeIn(duration);
  }

  /** Begins after the calling code has finished. */
  async hide(duration?: number): Promise<void> {
    await Promise.resolve();
    const controller = this.getController();
    await runAll(
      () => this.fadeOut(duration),
      // Does nothing if the scene has changed meanwhile.
      () => controller === this.#controller && this.disable(),
    );
  }

  hasHighlight(target: Target): boolean {
    return this.getController().hasHighlight(target);
  }

  /** Unlike `hasHighlight`, it also works while the layer is off. */
  isLifted(node: Node): boolean {
    return [...this.getController().getHighlightedNodes()].includes(node);
  }

  /** Draws the node above the dim layer, and lets the player touch it unless the options forbid it. */
  highlight(target: Target, options?: HighlightOptions): void {
    this.getController().highlight(target, options);
  }

  unhighlight(target: Target): void {
    this.getController().unhighlight(target);
  }

  hasInput(target: Target): boolean {
    return this.getController().hasInput(target);
  }

  /** Lets the player touch the node, which stays dimmed. */
  attachInput(target: Target): void {
    this.getController().attachInput(target);
  }

  detachInput(target: Target): void {
    this.getController().detachInput(target);
  }

  stashHighlight(): void {
    this.getController().stashHighlight();
  }

  restoreHighlight(): void {
    this.getController().restoreHighlight();
  }

  #filter(): void {
    this.getController().isFiltering = this.#enables > this.#tolerant;
  }
}
