import type { EventEmitter, EventId } from '#core/events/EventEmitter';
import { inBackground } from './inBackground';

/** Emits an event that nobody waits for: a listener that fails is logged, and the sender goes on. */
export function announce(emitter: EventEmitter, event: EventId, ...args: readonly unknown[]): void {
  const emit = async () => emitter.emit(event, ...args);
  inBackground(emit());
}
