import { attempt } from './errors';
import type { Size } from './geometry';

export type ScreenEvent = 'resize' | 'design-changed';

/** How the design is fitted to the screen. */
export interface Fit {
  design: Size;
  /** If both are set, the smaller of the two scales applies; if neither is, the larger. */
  fitWidth: boolean;
  fitHeight: boolean;
}

const isSame = (a: Size, b: Size) => a.width === b.width && a.height === b.height;

/** The most device pixels for each pixel of the page: nobody sees more, and each one costs power. */
const FINEST = 2;

/** The size of the visible area, in device pixels and in design units. */
class Screen {
  #frame: Size = { width: 720, height: 1280 };
  #fit: Fit = { design: { width: 720, height: 1280 }, fitWidth: true, fitHeight: true };
  readonly #listeners = { resize: new Set<() => void>(), 'design-changed': new Set<() => void>() };

  /** Device pixels. */
  get frame(): Size {
    return { ...this.#frame };
  }

  /** Device pixels for each pixel of the page. */
  get density(): number {
    return Math.min(window.devicePixelRatio, FINEST);
  }

  /** Device pixels for each design unit. */
  get scale(): number {
    const { design, fitWidth, fitHeight } = this.#fit;
    const byWidth = this.#frame.width / design.width;
    const byHeight = this.#frame.height / design.height;
    if (fitWidth === fitHeight) return fitWidth ? Math.min(byWidth, byHeight) : Math.max(byWidth, byHeight);
    return fitWidth ? byWidth : byHeight;
  }

  /** Design units. */
  get visible(): Size {
    const { scale } = this;
    return { width: this.#frame.width / scale, height: this.#frame.height / scale };
  }

  /** Returns a function that unsubscribes. */
  on(event: ScreenEvent, fn: () => void): () => void {
    this.#listeners[event].add(fn);
    return () => void this.#listeners[event].delete(fn);
  }

  resize(frame: Size): void {
    if (isSame(frame, this.#frame)) return;
    this.#frame = { ...frame };
    this.#tell('resize');
  }

  fit({ design, fitWidth, fitHeight }: Fit): void {
    const old = this.#fit;
    if (isSame(design, old.design) && fitWidth === old.fitWidth && fitHeight === old.fitHeight) return;
    this.#fit = { design: { ...design }, fitWidth, fitHeight };
    this.#tell('design-changed');
  }

  #tell(event: ScreenEvent): void {
    for (const fn of [...this.#listeners[event]]) attempt(fn, undefined);
  }
}

export const screen = new Screen();
