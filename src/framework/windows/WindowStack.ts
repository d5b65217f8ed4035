import type { EventEmitter } from '#core/events/EventEmitter';

/** What a window tells through its `events`. */
export const WindowEvent = {
  /** It asks to be closed. */
  Close: 'close',
  Show: 'show',
  Shown: 'shown',
  Hide: 'hide',
  Hidden: 'hidden',
  TouchEnd: 'touchEnd',
} as const;

/** What actions need of a window. */
export interface StackWindow {
  readonly events: EventEmitter;
}

/** The windows that lie over each other; the player sees the one on top. */
export interface WindowStack<Window extends StackWindow = StackWindow> {
  create(key: string, options: object): Window;
  /** Resolves when the player sees it. */
  open(window: Window): Promise<unknown>;
  /** Shows it when those before it have been closed. */
  queue(window: Window): void;
  close(window: Window): Promise<unknown>;
  closeCurrentWindow(): Promise<unknown>;
}
