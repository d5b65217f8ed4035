/** What commands can ask of the panel that shows them. */
export interface ConsolePanel {
  /** Asks the tester for a text; rejects when that is called off. */
  showEditbox(placeholder?: string, text?: string): Promise<string>;
  showLoader(): void;
  hideLoader(): void;
  /** Shows the present menu anew. */
  updateMenu(): void;
  hide(): Promise<void>;
}

/** What an entry of the testers' menu does. */
export class DevConsoleCommand {
  #panel: ConsolePanel | null = null;

  get devConsoleComponent(): ConsolePanel | null {
    return this.#panel;
  }

  setDevConsoleComponent(panel: ConsolePanel): void {
    this.#panel = panel;
  }

  async execute(): Promise<void> {}
}
