export interface RouteHandler {
  exec(event: string, ...args: readonly unknown[]): void;
  /** Read after each call; `true` takes the handler off all events. */
  readonly isRemove: boolean;
}

export interface Route {
  readonly events: readonly string[];
  readonly handler: RouteHandler;
}

/** Leads events to handlers that decide themselves how long they stay. */
export class EventRouter {
  /** In sets, since walking one copes with handlers that come and go on the way. */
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
