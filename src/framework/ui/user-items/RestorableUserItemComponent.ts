import { RestorableCountableUserItem } from '../../user-items/RestorableCountableUserItem';
import type { UserItem } from '../../user-items/UserItem';
import type { TimerComponent } from '../TimerComponent';
import { CountableUserItemComponent } from './CountableUserItemComponent';

/** Shows the amount of an item that refills over time, and the time until the next refill. */
export class RestorableUserItemComponent extends CountableUserItemComponent {
  countdown: TimerComponent | null = null;
  /** Whether the countdown is hidden while nothing refills. */
  hideTimer = true;

  override setItem(item: UserItem): void {
    if (!(item instanceof RestorableCountableUserItem))
      throw new Error(`Not restorable: ${item.spec}:${item.name}`);
    super.setItem(item);
    const follow = () => this.#followTimer(item);
    this.listenTo(item, RestorableCountableUserItem.EVENT_UPDATE_TIMER, follow);
    void follow();
  }

  #followTimer({ timer }: RestorableCountableUserItem): Promise<void> {
    if (timer) {
      this.countdown?.setTimer(timer);
      this.countdown?.show();
    } else if (this.hideTimer) this.countdown?.hide();
    return this.follow();
  }
}
