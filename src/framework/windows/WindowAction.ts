import type { EventId } from '#core/events/EventEmitter';
import { Action, type ActionOptions } from '../actions/Action';
import { type StackWindow, WindowEvent, type WindowStack } from './WindowStack';

/** When a window that has been answered closes: after the action that follows from it, with it, or before it. */
export const WindowCloseType = { AfterCaller: 1, WithCaller: 2, BeforeCaller: 3 } as const;
export type WindowCloseType = (typeof WindowCloseType)[keyof typeof WindowCloseType];

/** What follows from an event of the window, such as a pressed button. */
export interface WindowEventBinding {
  /** The row of the action's caller. */
  readonly caller: string | symbol;
  readonly event?: EventId;
  readonly once?: boolean;
  readonly closeWindow?: boolean;
  readonly closeType?: WindowCloseType;
}

export interface WindowActionOptions<Window extends StackWindow = StackWindow> extends ActionOptions {
  readonly windowManager: WindowStack<Window>;
  readonly window: string | { readonly key: string; readonly options?: object };
  /** Lets it wait until the windows that are open have been closed. */
  readonly queue?: boolean;
  readonly actions?: readonly WindowEventBinding[];
  /** Whether its close button closes it. */
  readonly handleEventClose?: boolean;
}

/** Opens a window, and lets actions follow from what the player does there. */
export class WindowAction<
  Window extends StackWindow = StackWindow,
  Options extends WindowActionOptions<Window> = WindowActionOptions<Window>,
> extends Action {
  protected readonly options: Options;

  constructor(options: Options) {
    super(options);
    this.options = options;
  }

  /** Resolves when the window is seen or, if it is to wait, at once. */
  override async run(): Promise<void> {
    const { windowManager, window: asked, queue = false } = this.options;
    const { key, options = {} } = typeof asked === 'string' ? { key: asked } : asked;
    const window = windowManager.create(key, options);
    this.#listen(window);
    this.configureWindow(window);
    if (queue) windowManager.queue(window);
    else await windowManager.open(window);
  }

  /** Fills the window before it is seen. */
  protected configureWindow(_window: Window): void {}

  protected async closeWindow(window: Window): Promise<void> {
    await this.options.windowManager.close(window);
  }

  #listen(window: Window): void {
    const { actions = [], handleEventClose = true } = this.options;
    if (handleEventClose) window.events.once(WindowEvent.Close, () => this.closeWindow(window));
    if (!this.caller) return;
    for (const binding of actions) {
      const { event, once = false } = binding;
      if (event === undefined) continue;
      const answer = () => this.#answer(window, binding);
      if (once) window.events.once(event, answer);
      else window.events.on(event, answer);
    }
  }

  async #answer(window: Window, { caller, closeWindow, closeType }: WindowEventBinding): Promise<void> {
    const closing = closeWindow ? (closeType ?? WindowCloseType.AfterCaller) : null;
    if (closing === WindowCloseType.BeforeCaller) await this.closeWindow(window);
    await Promise.all([
      this.caller?.run(caller),
      closing === WindowCloseType.WithCaller && this.closeWindow(window),
    ]);
    if (closing === WindowCloseType.AfterCaller) await this.closeWindow(window);
  }
}

export class CloseCurrentWindowAction extends Action {
  constructor(private readonly options: { readonly windowManager: Pick<WindowStack, 'closeCurrentWindow'> }) {
    super();
  }

  override run(): Promise<unknown> {
    return this.options.windowManager.closeCurrentWindow();
  }
}

/** A window whose content is a page of the web. */
interface WebViewWindow extends StackWindow {
  getLayout(slot: 'content'): { setWebViewUrl(url: string): void };
}

/** Shows a page inside the game. */
export class ShowWebViewWindow extends WindowAction<
  WebViewWindow,
  WindowActionOptions<WebViewWindow> & { readonly url: string }
> {
  protected override configureWindow(window: WebViewWindow): void {
    window.getLayout('content').setWebViewUrl(this.options.url);
  }
}
