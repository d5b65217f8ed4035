import type { SignInPayload } from '#framework/user/UserService';

/** Makes use of what the providers say. */
export interface AuthHandler {
  onSignIn(payloads: readonly SignInPayload[]): Promise<void>;
  onSignOut(types: readonly string[]): Promise<void>;
  onSignUpFail(): Promise<void>;
}

/** The same for one provider at a time. */
export interface SingleAuthHandler {
  onSignIn(payload: SignInPayload): Promise<void>;
  onSignOut(type: string): Promise<void>;
  onSignUpFail(): Promise<void>;
}

export interface SingleAuthAdapterOptions {
  /** Refuses more than one. */
  readonly strict?: boolean;
  /** Goes before the first. */
  readonly priorityType?: string;
}

/** Picks one provider for handlers that know but one. */
export class SingleAuthAdapter implements AuthHandler {
  readonly #handlers: readonly SingleAuthHandler[];
  readonly #options: SingleAuthAdapterOptions;

  constructor(handlers: readonly SingleAuthHandler[], options: SingleAuthAdapterOptions = {}) {
    this.#handlers = handlers;
    this.#options = options;
  }

  async onSignIn(payloads: readonly SignInPayload[]): Promise<void> {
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
