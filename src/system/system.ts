import { time } from './time';

/** Milliseconds after which the text of a download can be released: the browser reads it after the click. */
const DOWNLOAD_TIME = 10_000;

/** "hide": the game is no longer visible; "show": it is visible again. */
export type SystemEvent = 'hide' | 'show';

/** Functions of the device that have nothing to do with drawing. */
class System {
  /** Whether the engine shows the frame rate; for developers. */
  stats = false;
  readonly #listeners = { hide: new Set<() => void>(), show: new Set<() => void>() };

  constructor() {
    globalThis.document?.addEventListener('visibilitychange', () =>
      this.emit(document.hidden ? 'hide' : 'show'),
    );
    // Some browsers leave a page without hiding it first, and wake it without showing it.
    globalThis.window?.addEventListener('pagehide', () => this.emit('hide'));
    globalThis.window?.addEventListener('pageshow', ({ persisted }) => persisted && this.emit('show'));
  }

  /** Returns a function that unsubscribes. */
  on(event: SystemEvent, fn: () => void): () => void {
    const listeners = this.#listeners[event];
    listeners.add(fn);
    return () => listeners.delete(fn);
  }

  /** For tests and other programs without a page. */
  emit(event: SystemEvent): void {
    for (const listener of [...this.#listeners[event]])
      try {
        listener();
      } catch (error) {
        console.error(`A listener of "${event}" failed:`, error);
      }
  }

  /** Opens a web page in a new tab, or the phone's store. Throws if that is not possible. */
  openUrl(address: string): void {
    const { protocol } = new URL(address);
    const known = protocol === 'http:' || protocol === 'https:' || (protocol === 'market:' && hasMarket());
    // With the option "noopener", `open` would return null even if the page has opened.
    const page = known ? globalThis.open?.(address, '_blank') : null;
    if (!page) throw new Error(`Cannot open a page: ${protocol}`);
    page.opener = null;
  }

  /** `null` if the browser does not allow access. */
  get clipboard(): Clipboard | null {
    return (navigator as Partial<Navigator>).clipboard ?? null;
  }

  /** Restarts the game. */
  reload(): void {
    location.reload();
  }

  /** Closes the game. Browsers ignore this for tabs that the player has opened. */
  exit(): void {
    window.close();
  }

  /** Lets the player choose a file; null if they cancel. */
  async pickFile(): Promise<File | null> {
    const [file = null] = await this.pickFiles(false);
    return file;
  }

  /** Lets the player choose files; none if they cancel. */
  pickFiles(multiple = true): Promise<File[]> {
    const input = document.createElement('input');
    input.type = 'file';
    input.multiple = multiple;
    input.hidden = true;
    document.body.append(input);
    return new Promise<File[]>((resolve) => {
      for (const event of ['change', 'cancel'])
        input.addEventListener(event, () => resolve([...(input.files ?? [])]));
      input.click();
    }).finally(() => input.remove());
  }

  saveFile(file: File): void {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = file.name;
    link.click();
    time.timeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_TIME);
  }
}

function hasMarket(): boolean {
  return /android/i.test(navigator.userAgent);
}

export const system = new System();
