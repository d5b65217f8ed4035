import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { now } from '#core/time/now';
import { Timer } from '#core/time/Timer';
import { toDate, toPastDate } from '#core/time/toDate';
import { OffersMetaModule } from '#framework/offers/OffersMetaModule';
import type { UserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemSpec } from '#game/player/UserItemConfig';
import {
  contentOf,
  type GameOffer,
  type GameOfferFactory,
  type GameOfferPayload,
  type OfferRecord,
} from './createOfferFactory';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    updatableOffers: UpdatableOffersMetaModule;
  }
}

export type UpdatableOfferKind = 'flashSale' | 'daily';

export interface StoredOffer {
  readonly id: string;
  /** The number of pieces that are left. */
  readonly amount: number;
  /** The type of the board item that the offer contains. */
  readonly entityKey?: string;
}

export interface OfferPeriod {
  readonly startTime: Date;
  /** The duration in seconds. */
  readonly duration: number;
}

export interface OfferPeriodRules {
  /** Returns a period that begins now. */
  readonly createPeriod: () => OfferPeriod;
  /** Gets the saved offers of the running period, or none for a new period. */
  readonly createOffers: (stored: readonly StoredOffer[]) => readonly OfferRecord[];
}

export interface UpdatableOffersMetaModuleOptions {
  readonly userItemManager: UserItemManager;
  readonly offerFactory: GameOfferFactory;
  readonly rules: Readonly<Record<UpdatableOfferKind, OfferPeriodRules>>;
}

interface StoredPeriod extends OfferPeriod {
  readonly offers: readonly StoredOffer[];
}

/**
 * Offers in limited numbers that are replaced after a period. A period begins when the offers are requested for the
 * first time.
 */
export class UpdatableOffersMetaModule extends OffersMetaModule<UpdatableOfferKind, GameOfferPayload> {
  declare readonly events: EventEmitter<EventsOf<typeof UpdatableOffersMetaModule>>;
  /** The events for the start and the end of a period are announced with the kind of its offers. */
  static readonly EVENT_OFFER_TIMER_STARTED = 'UpdatableOffersMetaModule.EVENT_OFFER_TIMER_STARTED';
  static readonly EVENT_OFFER_TIMER_COMPLETED = 'UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED';
  /** Announced with the kind and the id of the offer. */
  static readonly EVENT_OFFER_AMOUNT_CHANGED = 'UpdatableOffersMetaModule.EVENT_OFFER_AMOUNT_CHANGED';

  readonly #options: UpdatableOffersMetaModuleOptions;
  /** The latest period of each kind. It is kept after its end, since the next one must contain other offers. */
  readonly #periods = new Map<UpdatableOfferKind, StoredPeriod>();
  /** The countdowns of the running periods. */
  readonly #timers = new Map<UpdatableOfferKind, Timer>();
  readonly #offers = new Map<UpdatableOfferKind, readonly GameOffer[]>();

  constructor(options: UpdatableOffersMetaModuleOptions) {
    super();
    this.#options = options;
  }

  override async init(saved?: unknown): Promise<void> {
    const { userItemManager } = this.#options;
    for (const kind of this.#kinds) {
      const stored = isRecord(saved) ? saved[kind] : null;
      if (!isRecord(stored) || !Array.isArray(stored.offers)) continue;
      const startTime = toPastDate(stored.startTime) ?? new Date(now());
      const duration = Number(stored.duration) || 0;
      const period = { startTime, duration, offers: stored.offers as StoredOffer[] };
      this.#periods.set(kind, period);
      this.#startTimer(kind, period);
      // A start in the future was corrected, and must be saved now. Otherwise each start of the game would prolong the
      // period.
      if (startTime.getTime() !== toDate(stored.startTime)?.getTime()) this.emitChange();
    }
    userItemManager.on(UserItemManager.EVENT_ADD, this.#takeReroll, this);
    // The player may have bought a reroll before the module listened, and a second one would raise no event.
    for (const item of userItemManager.getSpec(UserItemSpec.OfferReroll)) this.#takeReroll(item);
  }

  override async release(): Promise<void> {
    this.#options.userItemManager.remove(null, null, this);
    for (const timer of this.#timers.values()) timer.destroy();
    this.#timers.clear();
  }

  override serialize(): Partial<Record<UpdatableOfferKind, StoredPeriod>> {
    return Object.fromEntries(
      this.#kinds.flatMap((kind) => {
        const period = this.#periods.get(kind);
        return period ? [[kind, period]] : [];
      }),
    );
  }

  override getOffers(kind: UpdatableOfferKind): readonly GameOffer[] {
    // The timer's event may be late, for example after the device has slept.
    if (this.#timers.get(kind)?.isComplete()) this.#complete(kind);
    if (!this.#timers.has(kind)) return this.#begin(kind);
    const offers = this.#offers.get(kind) ?? this.#createOffers(kind);
    for (const offer of offers) offer.amount = this.getOfferData(offer.id)?.amount ?? offer.amount;
    return offers;
  }

  fillOffers(kind: UpdatableOfferKind): void {
    this.getOffers(kind);
  }

  /**
   * Returns the offers of the running period. Without one, the list is empty, unless `orLast` is set: then it contains
   * the offers of the last period.
   */
  getOffersData(kind: UpdatableOfferKind, orLast = false): readonly StoredOffer[] {
    return orLast || this.#timers.has(kind) ? (this.#periods.get(kind)?.offers ?? []) : [];
  }

  getOfferData(id: string | undefined): StoredOffer | null {
    const offers = this.#kinds.flatMap((kind) => this.getOffersData(kind));
    return offers.find((offer) => offer.id === id) ?? null;
  }

  /** Returns a countdown to the next offers, or `null` if no period is running. */
  getTimer(kind: UpdatableOfferKind): Timer | null {
    return this.#timers.get(kind) ?? null;
  }

  /** Called when the player has received one piece of the offer. */
  decrementOfferAmount({ id }: Pick<GameOffer, 'id'>): void {
    for (const kind of this.#kinds) {
      const period = this.#periods.get(kind);
      if (!period || !this.getOffersData(kind).some((offer) => offer.id === id)) continue;
      const offers = period.offers.map((offer) =>
        offer.id === id ? { ...offer, amount: offer.amount - 1 } : offer,
      );
      this.#store(kind, { ...period, offers });
      this.events.announce(UpdatableOffersMetaModule.EVENT_OFFER_AMOUNT_CHANGED, kind, id);
    }
  }

  get #kinds(): UpdatableOfferKind[] {
    return Object.keys(this.#options.rules) as UpdatableOfferKind[];
  }

  #begin(kind: UpdatableOfferKind): readonly GameOffer[] {
    const offers = this.#createOffers(kind);
    const period = {
      ...this.#options.rules[kind].createPeriod(),
      offers: offers.map((offer) => ({
        id: offer.id ?? '',
        amount: offer.amount,
        entityKey: contentOf(offer)?.entityKey,
      })),
    };
    this.#store(kind, period);
    this.#startTimer(kind, period);
    return offers;
  }

  #createOffers(kind: UpdatableOfferKind): readonly GameOffer[] {
    const { offerFactory, rules } = this.#options;
    const records = rules[kind].createOffers(this.getOffersData(kind));
    const offers = records.map((record) => offerFactory.create(record));
    this.#offers.set(kind, offers);
    return offers;
  }

  #store(kind: UpdatableOfferKind, period: StoredPeriod): void {
    this.#periods.set(kind, period);
    this.emitChange();
  }

  #startTimer(kind: UpdatableOfferKind, { duration, startTime }: OfferPeriod): void {
    const timer = new Timer(duration, startTime);
    timer.events.on(Timer.EVENT_COMPLETE, () => this.#complete(kind));
    this.#timers.set(kind, timer);
    this.events.announce(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_STARTED, kind);
  }

  #complete(kind: UpdatableOfferKind): void {
    this.#timers.get(kind)?.destroy();
    this.#timers.delete(kind);
    this.#offers.delete(kind);
    this.events.announce(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED, kind);
  }

  /** Replaces the offers of a kind. The player has bought an item for this, whose name is the kind. */
  #takeReroll({ spec, name }: UserItem): void {
    if (spec !== UserItemSpec.OfferReroll) return;
    this.#options.userItemManager.delete(spec, name);
    const kind = this.#kinds.find((kind) => kind === name);
    const period = kind && this.#periods.get(kind);
    if (!period || !this.#timers.has(kind)) return;
    // The end of the period is saved at once, so that a restart does not bring back the old offers.
    this.#store(kind, { ...period, duration: 0 });
    this.#complete(kind);
  }
}
