import type { IGetter } from '#core/getters/IGetter';
import { Timer } from '#core/time/Timer';
import type { Offer } from '#framework/offers/Offer';
import type { Presenter } from '#framework/presenters/Presenter';
import type { UserManager } from '#framework/user/UserManager';
import type { UserItem } from '#framework/user-items/UserItem';
import { type UserItemId, UserItemManager } from '#framework/user-items/UserItemManager';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import type { OfferWidgetViewComponent } from './OfferWidgetViewComponent';

declare module '#game/kit/buttons/EventComponent' {
  interface Senders {
    offer: OfferWidgetId;
  }
}

export type OfferWidgetId = 'starter_offer_1' | 'starter_offer_2' | 'money_dash_offer_1';

export interface WidgetOffer {
  readonly kind: 'starter' | 'moneyDash';
  /** The player has this item for as long as the offer is available. */
  readonly item: ItemRef;
  /** Returns the seconds until the offer ends. */
  secondsLeft(item: UserItem): number;
}

export interface OfferWidgetPresenterOptions {
  readonly userManager: Pick<UserManager, 'getCurrentUser'>;
  readonly offersGetter: IGetter<{
    getOffers(kind: WidgetOffer['kind']): readonly Pick<Offer, 'id' | 'state'>[];
  }>;
  readonly widgetOffers: Readonly<Record<OfferWidgetId, WidgetOffer>>;
}

declare module '#core/di/Services' {
  interface Services {
    OfferWidgetPresenter: OfferWidgetPresenter;
  }
}

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    OfferWidget: OfferWidgetPresenter;
  }
}

/**
 * Shows the buttons of temporary offers. Shared by all scenes, since the buttons are created before the
 * presenters of their scene.
 */
export class OfferWidgetPresenter implements Presenter {
  readonly #options: OfferWidgetPresenterOptions;
  readonly #widgets = new Map<OfferWidgetId, OfferWidgetViewComponent>();
  readonly #timers = new Map<OfferWidgetId, Timer>();

  constructor(options: OfferWidgetPresenterOptions) {
    this.#options = options;
  }

  async init(): Promise<void> {
    for (const event of [
      UserItemManager.EVENT_ADD,
      UserItemManager.EVENT_CHANGE,
      UserItemManager.EVENT_DELETE,
    ])
      this.#items.on(event, this.#followItem, this);
    this.configureWidgets();
  }

  release(): void {
    this.#items.remove(null, null, this);
    for (const id of this.#timers.keys()) this.#stopTimer(id);
  }

  add(widget: OfferWidgetViewComponent): void {
    widget.node.active = false;
    this.#widgets.set(widget.offerId, widget);
    this.#configure(widget);
  }

  remove(widget: OfferWidgetViewComponent): void {
    const { offerId } = widget;
    if (this.#widgets.get(offerId) !== widget) return;
    this.#widgets.delete(offerId);
    this.#stopTimer(offerId);
  }

  configureWidgets(animated = true): void {
    for (const widget of this.#widgets.values()) this.#configure(widget, animated);
  }

  get #items(): UserItemManager {
    return this.#options.userManager.getCurrentUser().items;
  }

  #followItem({ spec, name }: UserItemId): void {
    for (const widget of this.#widgets.values()) {
      const { item } = this.#options.widgetOffers[widget.offerId];
      if (item.spec === spec && item.name === name) this.#configure(widget);
    }
  }

  #configure(widget: OfferWidgetViewComponent, animated = true): void {
    const { offersGetter, widgetOffers } = this.#options;
    const { offerId } = widget;
    const { kind, item: ref, secondsLeft } = widgetOffers[offerId];
    const item = this.#items.get(ref.spec, ref.name);
    const offer = offersGetter
      .get()
      .getOffers(kind)
      .find(({ id, state }) => id === offerId && state !== 'unavailable');
    this.#stopTimer(offerId);
    if (item && offer) widget.configure({ timer: this.#startTimer(offerId, secondsLeft(item)) });
    void (offer ? widget.show(animated) : widget.hide(animated));
  }

  #startTimer(id: OfferWidgetId, seconds: number): Timer {
    const timer = new Timer(seconds);
    this.#timers.set(id, timer);
    // A timer that has ended would update the widget in an endless loop.
    if (!timer.isComplete()) timer.events.on(Timer.EVENT_COMPLETE, () => this.configureWidgets(), this);
    return timer;
  }

  #stopTimer(id: OfferWidgetId): void {
    const timer = this.#timers.get(id);
    timer?.events.remove(null, null, this);
    timer?.destroy();
    this.#timers.delete(id);
  }
}
