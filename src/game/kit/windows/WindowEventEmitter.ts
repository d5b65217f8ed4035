import { EventEmitter, type EventId, type Listener } from '#core/events/EventEmitter';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';

declare module '#core/di/Services' {
  interface Services {
    WindowEventEmitter: WindowEventEmitter;
  }
}

/** Repeats the events of the current window for listeners that do not know the window. */
export class WindowEventEmitter extends EventEmitter {
  readonly #wanted = new Set<EventId>();

  constructor(windowManager: WindowManager) {
    super();
    const leave = ({ events }: WindowComponent) => events.remove(null, null, this);
    windowManager.on(WindowManager.EVENT_SHOW, (window: WindowComponent) => {
      // A window that was moved from another scene has not emitted `EVENT_HIDE` there.
      leave(window);
      for (const event of this.#wanted)
        window.events.on(event, (...args: unknown[]) => this.announce(event, ...args), this);
    });
    windowManager.on(WindowManager.EVENT_HIDE, leave);
  }

  /** A new listener gets events from the next window on. */
  override on(event: EventId, callback: Listener, context?: object, priority?: number): void {
    this.#wanted.add(event);
    super.on(event, callback, context, priority);
  }
}
