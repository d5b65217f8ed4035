import { EventEmitter } from '#core/events/EventEmitter';
import { toDate } from '#core/time/toDate';

/**
 * The time until an offer ends. This base class has no end.
 * @waiting for an offer whose time begins when it is seen
 */
export class OfferTimer extends EventEmitter {
  getFinishDate(): Date | null {
    return null;
  }
}

export interface UserItemTimerOptions {
  readonly userItemManager: { get(spec: string, name: string): object | null };
  readonly spec: string;
  readonly name: string;
}

/** Ends at the `expireAt` of an item of the player. */
export class UserItemTimer extends OfferTimer {
  constructor(private readonly options: UserItemTimerOptions) {
    super();
  }

  override getFinishDate(): Date | null {
    const { userItemManager, spec, name } = this.options;
    const item = userItemManager.get(spec, name);
    return item && toDate(Reflect.get(item, 'expireAt'));
  }
}
