import { inBackground } from '../../inBackground';
import { BaseMetaModule } from '../BaseMetaModule';

const FIRST = 1;

/** Counts the player's steps, and remembers a new step until it has been read. */
export class ProgressMetaModule extends BaseMetaModule {
  #value = FIRST;
  #hasChange = false;

  get value(): number {
    return this.#value;
  }

  get hasChange(): boolean {
    return this.#hasChange;
  }

  override async init(saved?: { readonly value?: number }): Promise<unknown> {
    this.#value = Math.max(FIRST, saved?.value || FIRST);
    if (this.#value === FIRST) this.#hasChange = true;
    return this.serialize();
  }

  /** Resolves when the value has been saved. */
  async setValue(value: number): Promise<void> {
    if (value === this.#value) return;
    this.#value = Math.max(FIRST, value);
    this.#hasChange = true;
    this.emitChange();
    await this.getService()?.save(this.serialize());
  }

  increase(): void {
    inBackground(this.setValue(this.#value + 1));
  }

  override async reset(): Promise<void> {
    await super.reset();
    await this.setValue(0);
  }

  /** Whether the player has not made a step yet. */
  isBegin(): boolean {
    return this.#hasChange && this.#value === FIRST;
  }

  resetChange(): void {
    this.#hasChange = false;
  }

  override resetState(): void {
    this.resetChange();
  }

  override serialize(): { value: number } {
    return { value: this.#value };
  }
}
