export interface RouteHandler {
  exec(event: string, ...args: readonly unknown[]): void;
  /** Checked after each call. If it is `true`, the handler leaves all events. */
  readonly isRemove: boolean;
}

export interface Route {
  readonly events: readonly string[];
  readonly handler: RouteHandler;
}

/**
 * Passes events on to handlers, which can leave them all at once.
 * @waiting for handlers of several events that end with the first
 */
export class EventRouter {
  /** Sets can change while they are iterated. The records let a handler stand in one twice. */
  readonly #routes = new Map<string, Set<{ readonly handler: RouteHandler }>>();

  constructor(routes: readonly Route[] = []) {
    for (const { events, handler } of routes) for (const event of events) this.add(event, handler);
  }

  add(event: string, handler: RouteHandler): void {
    const entries = this.#routes.get(event) ?? new Set();
    this.#routes.set(event, entries.add({ handler }));
  }

  trigger(event: string, ...args: readonly unknown[]): void {
    for (const { handler } of this.#routes.get(event) ?? []) {
      handler.exec(event, ...args);
      if (handler.isRemove) this.remove(handler);
    }
  }

  remove(handler: RouteHandler): void {
    for (const entries of this.#routes.values()) {
      const first = [...entries].find((entry) => entry.handler === handler);
      if (first) entries.delete(first);
    }
  }
}
