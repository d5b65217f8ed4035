import type { OfferState } from './OfferState';

/** In this order they are tried: the first whose checks all pass is the state of the offer. */
const STATES = ['disabled', 'unavailable', 'available'] as const;
export type OfferStateName = (typeof STATES)[number];

export type OfferType = 'purchase' | 'ad' | 'viral' | 'expand';

export interface OfferOptions<Payload extends object> {
  readonly id?: string;
  readonly type: OfferType;
  readonly payload?: Payload;
  /** When no state passes its checks. */
  readonly defaultState?: OfferStateName;
  /** Without an entry, a state is never passed; an empty list passes always. */
  readonly states?: Readonly<Partial<Record<OfferStateName, readonly OfferState[]>>>;
  /** How many are left. */
  readonly amount?: number;
}

/** Something to buy, or to get for an advertisement. */
export class Offer<Payload extends object = object> {
  amount: number;
  readonly #options: OfferOptions<Payload>;

  constructor(options: OfferOptions<Payload>) {
    this.#options = options;
    this.amount = options.amount ?? Infinity;
  }

  get id(): string | undefined {
    return this.#options.id;
  }

  get type(): OfferType {
    return this.#options.type;
  }

  get payload(): Partial<Payload> {
    return this.#options.payload ?? {};
  }

  /** Worked out at each reading. Checks may reset their counters then, so their order matters. */
  get state(): OfferStateName {
    const { states = {}, defaultState = 'available' } = this.#options;
    return STATES.find((name) => states[name]?.every((check) => check.resolve())) ?? defaultState;
  }

  /** The player has taken the offer. */
  update(): void {
    for (const check of this.#checks()) check.update(this);
  }

  reset(): void {
    for (const check of this.#checks()) check.reset(this);
  }

  #checks(): OfferState[] {
    return STATES.flatMap((name) => this.#options.states?.[name] ?? []);
  }
}
