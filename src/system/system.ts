import { time } from './time';

/** A download may still read its text for a moment after the click. */
const DOWNLOAD_TIME = 10_000;

/** The player leaves the game, and comes back to it. */
export type SystemEvent = 'hide' | 'show';

/** What the device does for a program that has nothing to draw. */
class System {
  /** Whether the engine shows its frame statistics; for developers. */
  stats = false;
  readonly #listeners = { hide: new Set<() => void>(), show: new Set<() => void>() };

  constructor() {
    globalThis.document?.addEventListener('visibilitychange', () =>
      this.emit(document.hidden ? 'hide' : 'show'),
    );
    // Some browsers leave a page without having hidden it.
    globalThis.window?.addEventListener('pagehide', () => this.emit('hide'));
  }

  /** Returns a function that unsubscribes. */
  on(event: SystemEvent, fn: () => void): () => void {
    const listeners = this.#listeners[event];
    listeners.add(fn);
    return () => listeners.delete(fn);
  }

  /** For programs without a page, tests among them. */
  emit(event: SystemEvent): void {
    for (const listener of [...this.#listeners[event]])
      try {
        listener();
      } catch (error) {
        console.error(`A listener of "${event}" failed:`, error);
      }
  }

  /** Opens a page beside the game, or the phone's store; throws when it cannot. */
  openUrl(address: string): void {
    const { protocol } = new URL(address);
    const known = protocol === 'http:' || protocol === 'https:' || (protocol === 'market:' && hasMarket());
    // Asking for no opener in the call would hide whether the page has opened at all.
    const page = known ? globalThis.open?.(address, '_blank') : null;
    if (!page) throw new Error(`Cannot open a page: ${protocol}`);
    page.opener = null;
  }

  /** Starts the whole program anew. */
  reload(): void {
    location.reload();
  }

  /** Closes the program where it may close itself: a browser keeps the tabs that the player has opened. */
  exit(): void {
    window.close();
  }

  /** `null` when the player chooses none. */
  pickFile(): Promise<File | null> {
    const input = document.createElement('input');
    input.type = 'file';
    input.hidden = true;
    document.body.append(input);
    return new Promise<File | null>((resolve) => {
      input.addEventListener('change', () => resolve(input.files?.[0] ?? null));
      input.addEventListener('cancel', () => resolve(null));
      input.click();
    }).finally(() => input.remove());
  }

  saveFile(name: string, text: string): void {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([text]));
    link.download = name;
    link.click();
    time.timeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_TIME);
  }
}

function hasMarket(): boolean {
  return /android/i.test(navigator.userAgent);
}

export const system = new System();
