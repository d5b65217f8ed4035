import type { Presenter } from '#framework/presenters/Presenter';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Context: ContextPresenter;
  }
}

/** Values that the parts of one scene share, such as the name of the visible screen. */
export class ContextPresenter implements Presenter {
  readonly #values = new Map<string | symbol, unknown>();

  async init(): Promise<void> {
    this.#values.clear();
  }

  get(key: string | symbol): unknown {
    return this.#values.get(key) ?? null;
  }

  set(key: string | symbol, value: unknown): void {
    this.#values.set(key, value);
  }
}
