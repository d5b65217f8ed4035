import type { AuthPayload } from '#framework/user/UserService';

/** Signs in with the data of the providers. */
export interface AuthHandler {
  onSignIn(payloads: readonly AuthPayload[]): Promise<void>;
  onSignOut(types: readonly string[]): Promise<void>;
  onSignUpFail(): Promise<void>;
}

/** Signs in with the data of one provider. */
export interface SingleAuthHandler {
  onSignIn(payload: AuthPayload): Promise<void>;
  onSignOut(type: string): Promise<void>;
  onSignUpFail(): Promise<void>;
}

export interface SingleAuthAdapterOptions {
  /** Whether more than one provider is an error. */
  readonly strict?: boolean;
  /** The preferred provider; the first one if not given. */
  readonly priorityType?: string;
}

/** Selects one provider for handlers that accept only one. */
export class SingleAuthAdapter implements AuthHandler {
  readonly #handlers: readonly SingleAuthHandler[];
  readonly #options: SingleAuthAdapterOptions;

  constructor(handlers: readonly SingleAuthHandler[], options: SingleAuthAdapterOptions = {}) {
    this.#handlers = handlers;
    this.#options = options;
  }

  async onSignIn(payloads: readonly AuthPayload[]): Promise<void> {
    const payload = this.#pick(payloads, ({ type }) => type);
    for (const handler of this.#handlers) await handler.onSignIn(payload);
  }

  async onSignOut(types: readonly string[]): Promise<void> {
    const type = this.#pick(types, (each) => each);
    for (const handler of this.#handlers) await handler.onSignOut(type);
  }

  async onSignUpFail(): Promise<void> {
    for (const handler of this.#handlers) await handler.onSignUpFail();
  }

  #pick<Item>(items: readonly Item[], typeOf: (item: Item) => string): Item {
    const { strict = true, priorityType } = this.#options;
    const [first] = items;
    if (first === undefined) throw new Error('Empty');
    if (strict && items.length > 1) throw new Error('Should only be one');
    return items.find((item) => typeOf(item) === priorityType) ?? first;
  }
}
