import type { EventEmitter } from '#core/events/EventEmitter';
import type { IGetter } from '#core/getters/IGetter';
import type { Presenter } from '#framework/presenters/Presenter';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { contentOf, type GameOffer } from '../../offers/createOfferFactory';
import { type UpdatableOfferKind, UpdatableOffersMetaModule } from '../../offers/UpdatableOffersMetaModule';
import { type EntityInfo, getEntityInfo } from '../../merge/items/getEntityInfo';
import type { OfferTagComponent, OfferTagContent } from '../../ui/offers/OfferTagComponent';

/** An item that is on sale. */
export interface OfferTagEntry extends EntityInfo {
  readonly offer: GameOffer;
}

export interface OfferTagStrategy {
  /** What the tag of an item tells of these offers; nothing hides it. */
  create(item: EntityInfo | null, offers: readonly OfferTagEntry[]): OfferTagContent | undefined;
}

/** Whether the tag stands beside an item of its line, or of an order. */
export type OfferTagStrategyName = 'LineEntity' | 'OrderEntity';

export interface OfferTagPresenterOptions {
  readonly offersGetter: IGetter<Pick<UpdatableOffersMetaModule, 'events' | 'getOffers'>>;
  readonly windowManager: EventEmitter;
  /** Tags without one are never seen. */
  readonly strategies: Readonly<Partial<Record<OfferTagStrategyName, OfferTagStrategy>>>;
}

declare module '#core/di/Services' {
  interface Services {
    OfferTagPresenter: OfferTagPresenter;
  }
}

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    OfferTag: OfferTagPresenter;
  }
}

const OFFER_EVENTS = [
  UpdatableOffersMetaModule.EVENT_OFFER_AMOUNT_CHANGED,
  UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED,
  UpdatableOffersMetaModule.EVENT_OFFER_TIMER_STARTED,
];

/** Keeps the sale tags in step with the offers. One for all scenes: tags come before their scene begins. */
export class OfferTagPresenter implements Presenter {
  readonly #tags = new Set<OfferTagComponent>();

  constructor(private readonly options: OfferTagPresenterOptions) {}

  async init(): Promise<void> {
    const { offersGetter, windowManager } = this.options;
    windowManager.on(WindowManager.EVENT_SHOW, this.updateAllTags, this);
    for (const event of OFFER_EVENTS) offersGetter.get().events.on(event, this.updateOfferTags, this);
    this.updateAllTags();
  }

  release(): void {
    const { offersGetter, windowManager } = this.options;
    windowManager.remove(null, null, this);
    offersGetter.get().events.remove(null, null, this);
  }

  /** Also for a tag that now stands beside another item. */
  add(tag: OfferTagComponent): void {
    this.#tags.add(tag);
    this.#configure(tag);
  }

  remove(tag: OfferTagComponent): void {
    this.#tags.delete(tag);
  }

  updateAllTags(): void {
    for (const tag of this.#tags) this.#configure(tag);
  }

  updateOfferTags(kind: UpdatableOfferKind): void {
    for (const tag of this.#tags) if (tag.offerType === kind) this.#configure(tag);
  }

  #configure(tag: OfferTagComponent): void {
    if (!tag.key) return;
    const strategy = this.options.strategies[tag.strategy];
    // To look at the offers begins their period, so that is left to whoever has something to show.
    tag.configure(strategy?.create(getEntityInfo(tag.key), this.#onSale(tag.offerType)));
  }

  #onSale(kind: UpdatableOfferKind): readonly OfferTagEntry[] {
    return this.options.offersGetter
      .get()
      .getOffers(kind)
      .filter(({ state }) => state === 'available')
      .flatMap((offer) => {
        const item = getEntityInfo(contentOf(offer)?.entityKey ?? '');
        return item ? [{ ...item, offer }] : [];
      });
  }
}
