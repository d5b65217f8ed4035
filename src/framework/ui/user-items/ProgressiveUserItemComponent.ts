import { AnimatedValueComponent } from '../values/ValueComponent';
import { CountableUserItemComponent } from './CountableUserItemComponent';

/** Shows an amount whose limits change in stages, such as the experience within a level. */
export class ProgressiveUserItemComponent extends CountableUserItemComponent {
  #lower = 0;
  #upper = 0;
  /** The amount at the end of the last stage. The bar stays full until the next `sync`. */
  #stageEnd: number | null = null;

  protected override async follow(): Promise<void> {
    if (!this.item) return;
    this.#lower = this.item.minAmount;
    this.#upper = this.item.maxAmount;
    if (this.#stageEnd !== null) this.#beginStage();
    await super.follow();
  }

  /** Only a new stage counts as a change. */
  protected override isChanged(): boolean {
    return false;
  }

  protected override onUpdateLimit(): void {
    super.onUpdateLimit();
    this.#stageEnd = this.item?.amount ?? null;
  }

  protected override progressOf(value: number): number {
    const stage = this.#upper - this.#lower;
    return stage === 0 ? 1 : ((this.#stageEnd ?? value) - this.#lower) / stage;
  }

  #beginStage(): void {
    this.node.emit(CountableUserItemComponent.EVENT_VALUE_CHANGED);
    this.#stageEnd = null;
    void this.amountView?.setValue(0);
    if (this.progressView instanceof AnimatedValueComponent) this.progressView.reset();
    else void this.progressView?.setValue(0);
  }
}
