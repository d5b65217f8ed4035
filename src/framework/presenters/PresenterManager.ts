import type { Presenter } from './Presenter';
import type { PresenterKey, PresenterOptions, Presenters, PresenterTable } from './Presenters';

export interface PresenterManagerOptions {
  readonly presenters: PresenterTable;
}

/**
 * The presenters of one scene. Each starts after those before it in the table, and can rely on them. If one fails,
 * those after it do not start.
 */
export class PresenterManager {
  readonly #presenters: PresenterTable;

  constructor({ presenters }: PresenterManagerOptions) {
    this.#presenters = presenters;
  }

  getPresenter<Key extends PresenterKey>(key: Key): Presenters[Key] | null {
    return this.#presenters[key] ?? null;
  }

  /** Throws if the scene has no such presenter. */
  needPresenter<Key extends PresenterKey>(key: Key): Presenters[Key] {
    const presenter = this.getPresenter(key);
    if (!presenter) throw new Error(`The scene has no presenter ${key}`);
    return presenter;
  }

  async init(options: PresenterOptions = {}): Promise<void> {
    // Each presenter gets the options of its own key, which the compiler cannot check within a loop.
    for (const [key, presenter] of this.#entries()) await presenter.init(options[key] as never);
  }

  async run(): Promise<void> {
    for (const [, presenter] of this.#entries()) await presenter.run?.();
  }

  /**
   * Does not wait for the presenters. Errors are logged, so that the player can leave the scene in any case.
   */
  release(): void {
    for (const [key, presenter] of this.#entries()) {
      const release = async () => presenter.release?.();
      release().catch((error: unknown) => console.warn(`Failed to release the presenter ${key}:`, error));
    }
  }

  #entries(): [PresenterKey, Presenter][] {
    return Object.entries(this.#presenters) as [PresenterKey, Presenter][];
  }
}
