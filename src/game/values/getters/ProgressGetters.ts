import type { IGetter } from '#core/getters/IGetter';

// What the player has reached, as the modules of the meta game keep it.

/** 0 as long as there are no levels. */
export class CurrentUserLevelGetter implements IGetter<number> {
  constructor(
    private readonly levelModule?: IGetter<{
      getInfo(): { readonly current: { readonly level?: number | null } };
    }>,
  ) {}

  get(): number {
    return this.levelModule?.get().getInfo().current.level ?? 0;
  }
}

/** The items of the board, also those that no board shows at the moment. */
export class EntityCollectionGetter<Item> implements IGetter<Item[]> {
  constructor(private readonly entityModule: IGetter<{ getEntities(): Iterable<Item> }>) {}

  get(): Item[] {
    return [...this.entityModule.get().getEntities()];
  }
}

/** One entry for each place, empty ones included. */
export class InventoryEntitiesGetter<Item> implements IGetter<readonly Item[]> {
  constructor(private readonly inventoryModule?: IGetter<{ getInventoryEntities(): readonly Item[] }>) {}

  get(): readonly Item[] {
    return this.inventoryModule?.get().getInventoryEntities() ?? [];
  }
}

export interface OfferId {
  readonly type: string;
  readonly id: string;
}

/** How often an offer can still be taken; 0 for one that is not on. */
export class OfferAmountGetter implements IGetter<number> {
  #offer: OfferId;

  constructor(
    private readonly offerModule: IGetter<{
      getOfferData(id: string, type: string): { readonly amount?: number } | null | undefined;
    } | null>,
    type = '',
    id = '',
  ) {
    this.#offer = { type, id };
  }

  configure(offer: OfferId): this {
    this.#offer = offer;
    return this;
  }

  get(): number {
    const { type, id } = this.#offer;
    return this.offerModule.get()?.getOfferData(id, type)?.amount ?? 0;
  }
}

interface Offer {
  readonly payload?: unknown;
}

/** What an offer contains: its product tells, if it has one. */
export class OfferPayloadGetter implements IGetter<unknown> {
  constructor(private readonly offer?: Offer) {}

  get(offer: Offer | undefined = this.offer): unknown {
    const payload = offer?.payload as { readonly product?: Offer } | null | undefined;
    return payload?.product?.payload ?? payload;
  }
}

/** Nothing as long as there are no offers. */
export class UpdatableOfferDataCollectionGetter<Data> implements IGetter<readonly Data[] | null> {
  constructor(
    private readonly offerModule: IGetter<{
      getOffersData(type: string, force: boolean): readonly Data[];
    } | null>,
    private readonly type: string,
    private readonly force = false,
  ) {}

  get(): readonly Data[] | null {
    return this.offerModule.get()?.getOffersData(this.type, this.force) ?? null;
  }
}

/** What all tasks of an event ask for together. */
export class OverallMiniTasksTotalGetter implements IGetter<number> {
  constructor(private readonly state: IGetter<{ getTasks(): readonly { readonly total: number }[] }>) {}

  get(): number {
    return this.state
      .get()
      .getTasks()
      .reduce((sum, { total }) => sum + total, 0);
  }
}
