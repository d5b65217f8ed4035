import type { EventEmitter } from '#core/events/EventEmitter';
import type { IGetter } from '#core/getters/IGetter';
import type { Presenter } from '#framework/presenters/Presenter';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { type EntityInfo, getEntityInfo } from '#game/player/getEntityInfo';
import { contentOf, type GameOffer } from '../offers/createOfferFactory';
import { type UpdatableOfferKind, UpdatableOffersMetaModule } from '../offers/UpdatableOffersMetaModule';
import type { OfferTagComponent, OfferTagContent } from './OfferTagComponent';

/** An item that is on sale. */
export interface OfferTagEntry extends EntityInfo {
  readonly offer: GameOffer;
}

export interface OfferTagStrategy {
  /** Returns the content of an item's tag. Without a content, the tag is hidden. */
  create(item: EntityInfo | null, offers: readonly OfferTagEntry[]): OfferTagContent | undefined;
}

/** The place of the tag: beside an item in an item line, or in an order. */
export type OfferTagStrategyName = 'LineEntity' | 'OrderEntity';

export interface OfferTagPresenterOptions {
  readonly offersGetter: IGetter<Pick<UpdatableOffersMetaModule, 'events' | 'getOffers'>>;
  /** Returns whether the player can already buy goods. */
  readonly canBuy: () => boolean;
  readonly windowManager: EventEmitter;
  /** Tags without a strategy are never shown. */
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
] as const;

/**
 * Updates the sale tags when the offers change. Shared by all scenes, since tags are created before the
 * presenters of their scene.
 */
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

  /** Also called when the item of a tag has changed. */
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
    if (!tag.key) return tag.configure();
    const strategy = this.options.canBuy() ? this.options.strategies[tag.strategy] : null;
    // The offers are read only if there is a strategy, since reading them starts their period.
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
