import type { EventId } from '#core/events/EventEmitter';
import { Action } from '../../actions/Action';
import type { ActionCaller } from '../../actions/ActionCaller';
import type { WebViewWindowLayoutComponent } from './WebViewWindowLayoutComponent';
import { WindowComponent } from './WindowComponent';
import type { WindowManager } from './WindowManager';
import type { Layouts, ToldBy, WindowNameWith, WindowOptions, Windows, WindowWith } from './Windows';

/** When a window closes after an event: after the action that follows, together with it, or before it. */
export const WindowCloseType = { AfterCaller: 1, WithCaller: 2, BeforeCaller: 3 } as const;
export type WindowCloseType = (typeof WindowCloseType)[keyof typeof WindowCloseType];

/** The action that follows from an event of the window, such as a pressed button. */
export interface WindowEventBinding<Outcome = string, Event = EventId> {
  readonly caller: Outcome;
  readonly event?: Event;
  readonly once?: boolean;
  readonly closeWindow?: boolean;
  readonly closeType?: WindowCloseType;
}

interface Settings<Needed extends Layouts> {
  readonly windowManager: WindowManager;
  readonly window:
    | WindowNameWith<Needed>
    | {
        readonly key: WindowNameWith<Needed>;
        readonly options?: WindowOptions<Windows[WindowNameWith<Needed>]>;
      };
  /** Waits until all open windows have been closed. */
  readonly queue?: boolean;
  /** Whether its close button closes it. */
  readonly handleEventClose?: boolean;
  readonly caller?: { run(outcome: string): Promise<void> };
  readonly actions?: readonly WindowEventBinding[];
}

/** The actions that follow from a window and, if the table decides that, the events that start them. */
interface Followed<Outcomes, Event> {
  readonly caller: ActionCaller<Outcomes>;
  readonly actions?: readonly WindowEventBinding<keyof Outcomes & string, Event>[];
}

/** `Outcomes` lists the outcomes of the window with their data, if there are any: `{ buy: { product: Product } }`. */
export type WindowActionOptions<Needed extends Layouts = Layouts, Outcomes = null> = Settings<Needed> &
  (Outcomes extends null
    ? { readonly caller?: never; readonly actions?: never }
    : Followed<Outcomes, ToldBy<Needed>>);

/**
 * Opens a window, and runs the actions that follow from the player's answer. A derived action names the layouts that it
 * fills, so that the compiler accepts only windows with these: `extends WindowAction<{ content: LevelLayout }>`.
 */
export class WindowAction<
  Needed extends Layouts = Layouts,
  Options extends Settings<Needed> = WindowActionOptions<Needed>,
> extends Action {
  protected readonly options: Options;

  constructor(options: Options) {
    super();
    this.options = options;
  }

  override async run(): Promise<void> {
    await this.open();
  }

  /** Resolves when the window is visible. If it has to wait for other windows, it resolves at once. */
  protected async open(): Promise<WindowWith<Needed>> {
    const { windowManager, window: asked, queue = false } = this.options;
    const { key, options } = typeof asked === 'object' ? asked : { key: asked };
    const window = windowManager.create<Needed>(key, options);
    this.#listen(window);
    this.configureWindow(window);
    if (queue) windowManager.queue(window);
    else await windowManager.open(window);
    return window;
  }

  /** Fills the window before it is visible. */
  protected configureWindow(_window: WindowWith<Needed>): void {}

  protected closeWindow(window: WindowComponent): Promise<void> {
    return this.options.windowManager.close(window);
  }

  #listen(window: WindowComponent): void {
    const { caller, actions = [], handleEventClose = true } = this.options;
    if (handleEventClose) window.events.once(WindowComponent.EVENT_CLOSE, () => this.closeWindow(window));
    if (!caller) return;
    for (const binding of actions) {
      const { event, once = false } = binding;
      if (event === undefined) continue;
      const answer = () => this.#answer(window, binding);
      if (once) window.events.once(event, answer);
      else window.events.on(event, answer);
    }
  }

  async #answer(
    window: WindowComponent,
    { caller, closeWindow, closeType }: WindowEventBinding,
  ): Promise<void> {
    const closing = closeWindow ? (closeType ?? WindowCloseType.AfterCaller) : null;
    if (closing === WindowCloseType.BeforeCaller) await this.closeWindow(window);
    await Promise.all([
      this.options.caller?.run(caller),
      closing === WindowCloseType.WithCaller && this.closeWindow(window),
    ]);
    if (closing === WindowCloseType.AfterCaller) await this.closeWindow(window);
  }
}

type PageLayouts = { readonly content: WebViewWindowLayoutComponent };

/** Shows a page of the web inside the game. */
export class ShowWebViewWindow extends WindowAction<
  PageLayouts,
  WindowActionOptions<PageLayouts> & { readonly url: string }
> {
  protected override configureWindow(window: WindowWith<PageLayouts>): void {
    window.getLayout('content').setContent({ url: this.options.url });
  }
}
