import { EventEmitter } from '#core/events/EventEmitter';
import { Queue } from '#core/Queue';
import { runAll } from '#core/runAll';
import type { WindowComponent } from './WindowComponent';
import type { WindowController } from './WindowController';
import type { WindowFactory } from './WindowFactory';
import type { Layouts, WindowNameWith, WindowOptions, Windows, WindowWith } from './Windows';

declare module '#core/di/Services' {
  interface Services {
    WindowManager: WindowManager;
  }
}

type Step = 'show' | 'hide' | 'close';
type OneOrMore = WindowComponent | readonly WindowComponent[];

/**
 * The stack of open windows, of which only the first is visible. The stack changes at once; showing and
 * hiding follow step by step, and each step waits for the listeners of its events. A listener must therefore
 * not wait for a step of another window. An error in a step is logged, and rejects only the promise of that
 * step.
 */
export class WindowManager extends EventEmitter {
  static readonly ACTION_SHOW = 'show';
  static readonly ACTION_HIDE = 'hide';
  static readonly ACTION_CLOSE = 'close';
  /** Announced when the first window opens. */
  static readonly EVENT_OPEN_WINDOWS = 'openWindows';
  /** Announced when the last window has closed. */
  static readonly EVENT_CLOSE_WINDOWS = 'closeWindows';
  /** Announced with the window, like the next three. */
  static readonly EVENT_SHOW = 'show';
  static readonly EVENT_SHOWN = 'shown';
  static readonly EVENT_HIDE = 'hide';
  static readonly EVENT_HIDDEN = 'hidden';

  static readonly ACTION_EVENTS = {
    show: [WindowManager.EVENT_SHOW, WindowManager.EVENT_SHOWN],
    hide: [WindowManager.EVENT_HIDE, WindowManager.EVENT_HIDDEN],
    close: [WindowManager.EVENT_HIDE, WindowManager.EVENT_HIDDEN],
  } as const satisfies Record<Step, readonly [begin: string, end: string]>;

  readonly #factory: Pick<WindowFactory, 'create'>;
  /** The first window is visible. The others are covered by it, or have not been opened yet. */
  #windows: readonly WindowComponent[] = [];
  #controller: WindowController | null = null;
  /** Each scene has a queue of its own. */
  #steps = new Queue();
  /** Windows that will open again in the next scene. */
  #unanswered: readonly WindowComponent[] = [];

  constructor(factory: Pick<WindowFactory, 'create'>) {
    super();
    this.#factory = factory;
  }

  /** Creates a window, but does not open it. */
  create<Known extends Layouts>(
    key: WindowNameWith<Known>,
    options?: WindowOptions<Windows[WindowNameWith<Known>]>,
  ): WindowWith<Known> {
    return this.#factory.create(key, options);
  }

  /**
   * Shows the first of these windows, and each of the others when the one before it has closed. Resolves when the first
   * one is visible.
   */
  open(window: OneOrMore): Promise<void> {
    const opened = valid(window);
    if (opened.length === 0) return this.#steps.run(async () => {});
    const covered = this.getCurrentWindow();
    if (!covered) void this.#tell(WindowManager.EVENT_OPEN_WINDOWS);
    this.#windows = [...opened, ...this.#windows];
    if (covered) void this.#run(WindowManager.ACTION_HIDE, covered);
    return this.#run(WindowManager.ACTION_SHOW, opened[0]!);
  }

  /** Opens the window when all others have closed. */
  queue(window: OneOrMore): void {
    if (this.#windows.length === 0) void this.open(window);
    else this.#windows = [...this.#windows, ...valid(window)];
  }

  /**
   * Closes a window, even one that was never opened, and resolves when it is gone. The window behind it may not be
   * visible yet.
   */
  close(window: WindowComponent): Promise<void> {
    if (!this.#windows.includes(window)) {
      const isUnseen = window.isValid && !window.node.parent;
      // Otherwise the window is being closed already, or it was destroyed with its scene.
      return isUnseen ? this.#run(WindowManager.ACTION_CLOSE, window) : this.#steps.run(async () => {});
    }
    const wasCurrent = window === this.getCurrentWindow();
    this.#windows = this.#windows.filter((other) => other !== window);
    const closed = this.#run(WindowManager.ACTION_CLOSE, window);
    const current = this.getCurrentWindow();
    if (wasCurrent && current) void this.#run(WindowManager.ACTION_SHOW, current);
    if (!current) void this.#tell(WindowManager.EVENT_CLOSE_WINDOWS);
    return closed;
  }

  async closeCurrentWindow(): Promise<void> {
    const current = this.getCurrentWindow();
    if (current) await this.close(current);
  }

  getCurrentWindow(): WindowComponent | null {
    return this.#windows[0] ?? null;
  }

  getWindowCount(): number {
    return this.#windows.length;
  }

  getController(): WindowController | null {
    return this.#controller;
  }

  /** Called by each scene, after `removeAll`. Windows that the player still has to answer open again. */
  setController(controller: WindowController): void {
    this.#controller = controller;
    void this.open(this.#unanswered);
    this.#unanswered = [];
  }

  /**
   * Called before the scene ends. Keeps the windows with `outlivesScene` for the next one. Windows that have not been
   * opened yet are not part of the scene, so they are destroyed here.
   */
  leaveScene(): void {
    this.#unanswered = this.#windows.filter(({ outlivesScene }) => outlivesScene);
    for (const { node, outlivesScene } of this.#windows) if (!outlivesScene && !node.parent) node.destroy();
    for (const { node } of this.#unanswered) {
      node.stopRuns();
      node.detach();
    }
  }

  /** Removes the windows of the last scene and their remaining steps, but no listeners. */
  override removeAll(): void {
    this.#windows = [];
    this.#steps = new Queue();
  }

  #run(action: Step, window: WindowComponent): Promise<void> {
    const [begin, end] = WindowManager.ACTION_EVENTS[action];
    const steps = this.#steps;
    return this.#append(`${action} ${window.key}`, () =>
      runAll(
        () => this.emitToAll(begin, window),
        () => this.#bringTo(action, window),
        // Listeners of a new scene must not get events of the old one.
        () => steps === this.#steps && this.emitToAll(end, window),
      ),
    );
  }

  #bringTo(action: Step, window: WindowComponent): Promise<void> {
    if (!this.#controller) throw new Error('No scene has windows yet');
    return this.#controller[action](window);
  }

  #tell(event: string): Promise<void> {
    return this.#append(event, () => this.emitToAll(event));
  }

  #append(name: string, step: () => Promise<void>): Promise<void> {
    const steps = this.#steps;
    const done = steps.run(async () => (steps === this.#steps ? step() : undefined));
    done.catch((error: unknown) => console.warn(`A window step failed: ${name}`, error));
    return done;
  }
}

const valid = (windows: OneOrMore): readonly WindowComponent[] =>
  [windows].flat().filter(({ isValid }) => isValid);
