import type { EventEmitter, EventId, Listener } from './EventEmitter';

// A mix-in's base must take any arguments; they only pass through.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type ViewClass = abstract new (...args: any[]) => { onDestroy?(): void };

/**
 * Adds `listenTo`, whose listeners are removed when the component is destroyed: `class Shop extends
 * EventListener(Component)`.
 */
export function EventListener<Base extends ViewClass>(base: Base) {
  abstract class Listening extends base {
    #emitters = new Set<EventEmitter>();

    listenTo<Event extends EventId>(
      emitter: EventEmitter<Event>,
      event: NoInfer<Event>,
      callback: Listener,
    ): void {
      this.#emitters.add(emitter);
      emitter.on(event, callback, this);
    }

    /** Without an emitter, stops listening to all of them. */
    stopListen(emitter?: EventEmitter | null, event?: EventId, callback?: Listener): void {
      if (emitter) return emitter.remove(event, callback, this);
      for (const known of this.#emitters) known.remove(null, null, this);
      this.#emitters = new Set();
    }

    override onDestroy(): void {
      this.stopListen();
      super.onDestroy?.();
    }
  }
  return Listening;
}
