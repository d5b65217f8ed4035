import type { ActionManager } from '../actions/ActionManager';
import type { ActionName } from '../actions/ActionNames';

/** What commands can do with the panel that shows them. */
export interface ConsolePanel {
  /** Asks for a text. Rejects if the tester cancels. */
  showEditbox(placeholder?: string, text?: string): Promise<string>;
  /** Replaces the menu until the command is done. */
  showLoader(): void;
  hideLoader(): void;
  /** A command that must not be interrupted can hide the button that closes the menu. */
  hideCloseButton(): void;
  showCloseButton(): void;
  /** Rebuilds the current menu. */
  updateMenu(): void;
  /** Shows the menu that the current one was opened from. */
  goBack(): void;
  hide(): Promise<void>;
}

/** What an entry of the testers' menu does. */
export class DevConsoleCommand {
  #panel: ConsolePanel | null = null;

  /** The panel that shows the entry. */
  get devConsoleComponent(): ConsolePanel | null {
    return this.#panel;
  }

  setDevConsoleComponent(panel: ConsolePanel): void {
    this.#panel = panel;
  }

  async execute(): Promise<void> {}
}

export interface ActionDevConsoleCommandOptions {
  readonly actionManager: Pick<ActionManager, 'call'>;
  readonly action: ActionName;
  readonly options?: object;
  /** Called before the action, to prepare its data. */
  readonly actionBefore?: () => unknown;
}

export class ActionDevConsoleCommand extends DevConsoleCommand {
  constructor(private readonly options: ActionDevConsoleCommandOptions) {
    super();
  }

  override async execute(): Promise<void> {
    const { actionManager, action, options, actionBefore } = this.options;
    await actionBefore?.();
    await actionManager.call(action, options);
  }
}

interface Surroundings {
  /** Run one before and one after the callback. */
  readonly before?: DevConsoleCommand;
  readonly after?: DevConsoleCommand;
}

export interface CallbackDevConsoleCommandOptions extends Surroundings {
  readonly callback?: (panel: ConsolePanel | null) => unknown;
}

export class CallbackDevConsoleCommand extends DevConsoleCommand {
  readonly #options: CallbackDevConsoleCommandOptions;

  constructor(options: CallbackDevConsoleCommandOptions) {
    super();
    this.#options = options;
  }

  override setDevConsoleComponent(panel: ConsolePanel): void {
    super.setDevConsoleComponent(panel);
    this.#options.before?.setDevConsoleComponent(panel);
    this.#options.after?.setDevConsoleComponent(panel);
  }

  override async execute(): Promise<void> {
    await this.#options.before?.execute();
    await this.call();
    await this.#options.after?.execute();
  }

  protected call(): unknown {
    return this.#options.callback?.(this.devConsoleComponent);
  }
}

export interface InputCallbackDevConsoleCommandOptions extends Surroundings {
  readonly placeholder: string;
  readonly callback: (text: string, panel: ConsolePanel) => unknown;
}

/** Asks for a text first. */
export class InputCallbackDevConsoleCommand extends CallbackDevConsoleCommand {
  readonly #input: InputCallbackDevConsoleCommandOptions;
  #text = '';

  constructor(options: InputCallbackDevConsoleCommandOptions) {
    super({ before: options.before, after: options.after });
    this.#input = options;
  }

  override async execute(): Promise<void> {
    this.#text = await this.#panel.showEditbox(this.#input.placeholder);
    await super.execute();
  }

  protected override call(): unknown {
    return this.#input.callback(this.#text, this.#panel);
  }

  get #panel(): ConsolePanel {
    if (!this.devConsoleComponent) throw new Error('No panel to ask for a text');
    return this.devConsoleComponent;
  }
}
