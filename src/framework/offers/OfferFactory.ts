import { Offer, type OfferStateName, type OfferType } from './Offer';
import type { OfferChecks } from './offerChecks';
import type { OfferPayloadBuilder } from './OfferPayloadBuilder';
import type { OfferState } from './OfferState';

type PayloadBuilders = Readonly<Partial<Record<OfferType, OfferPayloadBuilder<never>>>>;

type CheckRecord<Checks> = {
  [Type in keyof Checks]: { readonly type: Type } & (Checks[Type] extends (options: infer Options) => unknown
    ? Options
    : never);
}[keyof Checks];

type ContentOf<Builder> = Builder extends { build(content: infer Content): unknown } ? Content : undefined;

type PayloadOf<Builders extends PayloadBuilders> = {
  [Type in keyof Builders]: Builders[Type] extends { build(content: never): infer Payload } ? Payload : never;
}[keyof Builders] &
  object;

/** An offer as it is written in tables. */
export type OfferConfig<Builders extends PayloadBuilders, Checks extends OfferChecks> = {
  [Type in OfferType]: {
    readonly id?: string;
    readonly type: Type;
    readonly payload?: ContentOf<Builders[Type & keyof Builders]>;
    readonly defaultState?: OfferStateName;
    /** An offer is in the first state whose checks all pass: "disabled" before "unavailable" before "available". */
    readonly states?: Readonly<Partial<Record<OfferStateName, readonly CheckRecord<Checks>[]>>>;
    readonly amount?: number;
  };
}[OfferType];

/**
 * Creates offers from records. The two tables of the factory define the payloads and checks, and let the compiler check
 * the records: `type GameOffer = Parameters<typeof offerFactory.create>[0]`.
 */
export class OfferFactory<Builders extends PayloadBuilders, Checks extends OfferChecks> {
  constructor(
    private readonly payloadBuilders: Builders,
    private readonly checks: Checks,
    private readonly isObtainable: (type: OfferType, payload: Partial<PayloadOf<Builders>>) => boolean = () =>
      true,
  ) {}

  create({ payload, states = {}, ...options }: OfferConfig<Builders, Checks>): Offer<PayloadOf<Builders>> {
    const builder: OfferPayloadBuilder<never> | null = payload
      ? find(this.payloadBuilders, options.type)
      : null;
    const builtPayload = builder?.build(payload as never) as PayloadOf<Builders> | undefined;
    const builtStates = Object.entries(states).map(([name, records]) => [
      name,
      records.map((record): OfferState => find(this.checks, record.type)(record as never)),
    ]);
    return new Offer<PayloadOf<Builders>>({
      ...options,
      payload: builtPayload,
      states: Object.fromEntries(builtStates) as Record<OfferStateName, OfferState[]>,
      isObtainable: () => this.isObtainable(options.type, builtPayload ?? {}),
    });
  }
}

/** Records may also come from the backend, so the compiler has not checked all of them. */
function find<Table extends object, Key extends keyof Table>(
  table: Table,
  key: Key,
): NonNullable<Table[Key]> {
  const entry = Object.hasOwn(table, key) ? table[key] : null;
  if (!entry) throw new Error(`Offers do not know: ${String(key)}`);
  return entry;
}
