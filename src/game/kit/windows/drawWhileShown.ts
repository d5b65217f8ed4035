import type { EventEmitter, EventId } from '#core/events/EventEmitter';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';

/**
 * Draws a window whenever it appears, also after it was covered by another one, and whenever one of the events occurs
 * meanwhile.
 */
export function drawWhileShown<Event extends EventId>(
  window: WindowComponent,
  draw: () => void,
  emitter: EventEmitter<Event>,
  ...events: readonly NoInfer<Event>[]
): void {
  window.events.on(WindowComponent.EVENT_SHOW, () => {
    draw();
    for (const event of events) emitter.on(event, draw, window);
  });
  window.events.on(WindowComponent.EVENT_HIDE, () => emitter.remove(null, null, window));
}
