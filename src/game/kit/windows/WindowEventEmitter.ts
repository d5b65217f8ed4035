import { EventEmitter, type EventId } from '#core/events/EventEmitter';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';

declare module '#core/di/Services' {
  interface Services {
    WindowEventEmitter: WindowEventEmitter;
  }
}

/** Emits the given events of the current window again, for listeners that do not know the window. */
export class WindowEventEmitter extends EventEmitter {
  constructor(windowManager: WindowManager, events: readonly EventId[]) {
    super();
    windowManager.on(WindowManager.EVENT_SHOW, (window: WindowComponent) => {
      for (const event of events)
        window.events.on(event, (...args: unknown[]) => this.announce(event, ...args), this);
    });
    windowManager.on(WindowManager.EVENT_HIDE, (window: WindowComponent) =>
      window.events.remove(null, null, this),
    );
  }
}
