/** A function with its `this`. Keep the handler that was passed to `on`, and pass it to `off`. */
export class Handler<Args extends unknown[] = unknown[]> {
  constructor(
    private readonly fn: (...args: Args) => unknown,
    private readonly context?: object,
  ) {}

  exec(...args: Args): unknown {
    return this.fn.apply(this.context, args);
  }
}

export function handler<Args extends unknown[]>(
  fn: (...args: Args) => unknown,
  context?: object,
): Handler<Args> {
  return new Handler(fn, context);
}

/** A list of handlers for one event. */
export class Signal<Args extends unknown[] = unknown[]> {
  #handlers: readonly Handler<Args>[] = [];

  on(handler: Handler<Args>): void {
    this.#handlers = [...this.#handlers, handler];
  }

  off(handler: Handler<Args>): void {
    const index = this.#handlers.indexOf(handler);
    if (index >= 0) this.#handlers = this.#handlers.toSpliced(index, 1);
  }

  trigger(...args: Args): void {
    for (const handler of this.#handlers) handler.exec(...args);
  }

  /** Each handler starts when the one before has settled; the first never runs inside this call. */
  async emit(...args: Args): Promise<void> {
    const handlers = this.#handlers;
    await Promise.resolve();
    for (const handler of handlers) await handler.exec(...args);
  }
}
