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
  /** The first window opens. */
  static readonly EVENT_OPEN_WINDOWS = 'openWindows';
  /** The last one has closed. */
  static readonly EVENT_CLOSE_WINDOWS = 'closeWindows';
  /** These four carry the window. */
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
  /** The first one is visible. The others are covered by it, or still to be opened. */
  #windows: readonly WindowComponent[] = [];
  #controller: WindowController | null = null;
  /** Each scene has its own. */
  #steps = new Queue();
  /** Windows that will open again in the next scene. */
  #unanswered: readonly WindowComponent[] = [];

  constructor(factory: Pick<WindowFactory, 'create'>) {
    super();
    this.#factory = factory;
  }

  /** A window that has yet to be opened. */
  create<Known extends Layouts>(
    key: WindowNameWith<Known>,
    options?: WindowOptions<Windows[WindowNameWith<Known>]>,
  ): WindowWith<Known> {
    return this.#factory.create(key, options);
  }

  /** Of several, the first is seen, and the others come when those before them have closed. Resolves when it is seen. */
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
   * Resolves when the window is gone, also one that was never opened. The one behind it may still be on its way.
   */
  close(window: WindowComponent): Promise<void> {
    if (!this.#windows.includes(window)) {
      const isUnseen = window.isValid && !window.node.parent;
      // Otherwise it is closing already, or its scene has ended and taken it along.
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

  /** Called by each scene, after `removeAll`. Windows that still have to be answered open again. */
  setController(controller: WindowController): void {
    this.#controller = controller;
    void this.open(this.#unanswered);
    this.#unanswered = [];
  }

  /**
   * Called before the scene ends. Keeps the windows with `outlivesScene` for the next one. Those that still wait for
   * their turn are in no scene that would end them.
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
