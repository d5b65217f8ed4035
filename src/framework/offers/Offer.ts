import type { OfferState } from './OfferState';

/** In the order of checking: the state of an offer is the first one whose checks all pass. */
const STATES = ['disabled', 'unavailable', 'available'] as const;
export type OfferStateName = (typeof STATES)[number];

export type OfferType = 'purchase' | 'ad' | 'viral' | 'expand';

export interface OfferOptions<Payload extends object> {
  readonly id?: string;
  readonly type: OfferType;
  readonly payload?: Payload;
  /** The state if no other one passes its checks. */
  readonly defaultState?: OfferStateName;
  /** The checks of each state. An empty list always passes; a state without a list never does. */
  readonly states?: Readonly<Partial<Record<OfferStateName, readonly OfferState[]>>>;
  /** How many of these offers are left. */
  readonly amount?: number;
  /** Whether players can get it at all. If not, it is unavailable, whatever `states` contains. */
  readonly isObtainable?: () => boolean;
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

  /** Each call runs the checks. A check may reset a counter of the player, so their order matters. */
  get state(): OfferStateName {
    const { states = {}, defaultState = 'available', isObtainable = () => true } = this.#options;
    if (!isObtainable()) return 'unavailable';
    return STATES.find((name) => states[name]?.every((check) => check.resolve())) ?? defaultState;
  }

  /** Called when the player has taken the offer. */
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
