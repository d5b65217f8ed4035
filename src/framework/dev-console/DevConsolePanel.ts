import { inBackground } from '../inBackground';
import type { ConsolePanel } from './DevConsoleCommand';
import {
  menuAt,
  type MenuGenerator,
  type MenuItem,
  type MenuItems,
  type MenuPath,
  shownEntries,
} from './MenuItem';

const LOOK = `
  :host { position: fixed; inset: 0; overflow: auto; box-sizing: border-box; background: #241a33f2; color: #fff;
    padding: 16px; }
  main, form { display: grid; gap: 8px; max-width: 480px; margin: auto; }
  [hidden] { display: none; }
  button, input { min-height: 48px; padding: 8px 16px; border: 0; border-radius: 8px; font: 18px system-ui, sans-serif; }
  button { background: #5b4a7d; color: #fff; text-align: left; }
  button.way { background: #3d3057; }
  output { text-align: center; font: 18px system-ui, sans-serif; }
`;

/**
 * The testers' menu over the whole page. It is no part of the scenes, so that it also works where one of them fails.
 */
export class DevConsolePanel implements ConsolePanel {
  readonly #element = document.createElement('aside');
  readonly #menu = document.createElement('main');
  readonly #form = document.createElement('form');
  readonly #loader = document.createElement('output');
  readonly #close = button('Close', () => inBackground(this.hide()), 'way');
  #path: MenuPath = [];

  constructor(private readonly root: MenuItems | MenuGenerator) {
    const style = document.createElement('style');
    style.textContent = LOOK;
    this.#loader.value = 'Please wait…';
    this.#element.attachShadow({ mode: 'open' }).append(style, this.#menu, this.#form, this.#loader);
    this.#showOnly(this.#menu);
  }

  /** Slides in from above. */
  async show(path: MenuPath = []): Promise<void> {
    this.#render(path);
    document.body.append(this.#element);
    await this.#element.animate({ translate: ['0 -100%', '0'] }, 300).finished;
  }

  async hide(): Promise<void> {
    await this.#element.animate({ opacity: 0 }, 100).finished;
    this.#element.remove();
  }

  showEditbox(placeholder = '', text = ''): Promise<string> {
    return new Promise<string>((resolve, reject) => {
      const input = document.createElement('input');
      Object.assign(input, { placeholder, value: text });
      const cancel = button('Cancel', () => reject(new Error('The tester has called it off')));
      // The "Enter" key presses the button with the type "submit".
      const accept = Object.assign(button('OK'), { type: 'submit' });
      this.#form.replaceChildren(input, accept, cancel);
      this.#form.onsubmit = (event) => {
        event.preventDefault();
        resolve(input.value);
      };
      this.#showOnly(this.#form);
      input.focus();
    }).finally(() => this.#showOnly(this.#menu));
  }

  showLoader(): void {
    this.#showOnly(this.#loader);
  }

  hideLoader(): void {
    this.#showOnly(this.#menu);
  }

  hideCloseButton(): void {
    this.#close.hidden = true;
  }

  showCloseButton(): void {
    this.#close.hidden = false;
  }

  updateMenu(): void {
    this.#render(this.#path);
  }

  goBack(): void {
    this.#render(this.#path.slice(0, -1));
  }

  /** Shows a menu. If it has no entries, the current menu stays, except that the first menu is always shown. */
  #render(path: MenuPath): void {
    const entries = shownEntries(menuAt(this.root, path));
    if (path.length > 0 && entries.length === 0) return;
    this.#path = path;
    const back = path.length > 0 ? [button('< Back', () => this.goBack(), 'way')] : [];
    this.#menu.replaceChildren(
      this.#close,
      ...back,
      ...entries.map(([key, item]) => this.#entry(item, [...path, key])),
    );
  }

  #entry(item: MenuItem, path: MenuPath): HTMLButtonElement {
    const title = item.title.charAt(0).toUpperCase() + item.title.slice(1);
    item.command?.setDevConsoleComponent(this);
    return button(title, () => (item.command ? inBackground(this.#run(item)) : this.#render(path)));
  }

  async #run({ command, closeBefore, closeAfter }: MenuItem): Promise<void> {
    if (closeBefore) await this.hide();
    await command?.execute();
    if (closeAfter) await this.hide();
  }

  #showOnly(part: HTMLElement): void {
    for (const each of [this.#menu, this.#form, this.#loader]) each.hidden = each !== part;
  }
}

function button(title: string, click?: () => void, className = ''): HTMLButtonElement {
  const element = document.createElement('button');
  return Object.assign(element, { type: 'button', textContent: title, onclick: click ?? null, className });
}
