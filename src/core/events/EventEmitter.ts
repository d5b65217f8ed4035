import { throwAll } from '../runAll';

/** Names an event: a text, a number, or a unique tag that equals only itself. */
export type EventId = string | number | symbol;

/** The events that a class has as constants, `EVENT_CHANGE` and the like, with those that it inherits. */
export type EventsOf<Class> = {
  [Key in keyof Class]-?: Key extends `EVENT_${string}` ? Class[Key] & EventId : never;
}[keyof Class];

// Listeners of one emitter take whatever its events carry; the emitter's owner documents the arguments.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Listener = (...args: any[]) => unknown;

interface ListenerRecord {
  readonly callback: Listener;
  readonly context: object | undefined;
  readonly priority: number;
}

/** Announces events and waits for what its listeners answer. An emitter that lists its events takes no others. */
export class EventEmitter<Event extends EventId = EventId> {
  readonly #listeners = new Map<EventId, ListenerRecord[]>();

  on(event: Event, callback: Listener, context?: object, priority = 0): void {
    const records = [...(this.#listeners.get(event) ?? []), { callback, context, priority }];
    this.#listeners.set(
      event,
      records.sort((a, b) => b.priority - a.priority),
    );
  }

  once(event: Event, callback: Listener, context?: object, priority = 0): void {
    const wrapper: Listener = (...args) => {
      this.remove(event, wrapper, context);
      return callback.apply(context, args);
    };
    this.on(event, wrapper, context, priority);
  }

  /** Removes the listeners that match all given arguments. Without an event, it looks through those of all events. */
  remove(event?: Event | null, callback?: Listener | null, context?: object | null): void {
    const events = event == null ? [...this.#listeners.keys()] : [event];
    for (const name of events) {
      const records = this.#listeners.get(name);
      if (!records) continue;
      const stays = (record: ListenerRecord) =>
        (callback != null && record.callback !== callback) || (context != null && record.context !== context);
      this.#listeners.set(name, records.filter(stays));
    }
  }

  removeAll(event?: Event): void {
    if (event === undefined) this.#listeners.clear();
    else this.#listeners.delete(event);
  }

  /**
   * Calls every listener before it returns. The promise holds their answers, in listener order, and rejects
   * with the first answer that does; an error thrown by a listener goes straight to the caller.
   */
  emit(event: Event, ...args: unknown[]): Promise<unknown[]> {
    const records = this.#listeners.get(event);
    if (!records?.length) return Promise.resolve([]);
    // `on` and `remove` replace the list, so this one is a snapshot.
    const answers: unknown[] = [];
    try {
      for (const { callback, context } of records) answers.push(callback.apply(context, args));
    } catch (error) {
      // The caller gets this error instead of the answers. If one of them rejects, the program must not end.
      void Promise.allSettled(answers);
      throw error;
    }
    return Promise.all(answers);
  }

  /** Waits for every listener, and then rejects if any of them has failed. */
  async emitToAll(event: Event, ...args: unknown[]): Promise<void> {
    const answers = (this.#listeners.get(event) ?? []).map(async ({ callback, context }) =>
      callback.apply(context, args),
    );
    const settled = await Promise.allSettled(answers);
    throwAll(settled.flatMap((answer) => (answer.status === 'rejected' ? [answer.reason as unknown] : [])));
  }

  /**
   * Calls every listener, but does not wait. Errors are logged, and stop neither the other listeners nor the caller.
   */
  announce(event: Event, ...args: unknown[]): void {
    const log = (error: unknown) => console.warn(`A listener of "${String(event)}" failed:`, error);
    for (const { callback, context } of this.#listeners.get(event) ?? [])
      try {
        const answer = callback.apply(context, args);
        if (answer instanceof Promise) answer.catch(log);
      } catch (error) {
        log(error);
      }
  }
}
