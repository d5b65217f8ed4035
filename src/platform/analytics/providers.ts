import type { AnalyticsProvider, EventData } from './AnalyticsProvider';

/** Passes every call to several providers at once. Rejects as soon as one of them does; the others continue. */
export class CompositeAnalyticsProvider implements AnalyticsProvider {
  constructor(private readonly providers: readonly AnalyticsProvider[]) {}

  init(): Promise<unknown> {
    return Promise.all(this.providers.map((provider) => provider.init()));
  }

  setUserId(id: string): Promise<unknown> {
    return Promise.all(this.providers.map((provider) => provider.setUserId(id)));
  }

  logEvent(name: string, data: EventData): Promise<unknown> {
    return Promise.all(this.providers.map((provider) => provider.logEvent(name, data)));
  }
}

/** The base of providers that pass events on to another provider. */
export class ProxyAnalyticsProvider implements AnalyticsProvider {
  constructor(protected readonly provider: AnalyticsProvider) {}

  init(): Promise<unknown> {
    return this.provider.init();
  }

  setUserId(id: string): Promise<unknown> {
    return this.provider.setUserId(id);
  }

  logEvent(name: string, data: EventData): Promise<unknown> {
    return this.provider.logEvent(name, data);
  }
}

export interface EventFilter {
  /** If given, only these events pass. */
  readonly include?: readonly string[];
  readonly exclude?: readonly string[];
}

export class FilterAnalyticsProvider extends ProxyAnalyticsProvider {
  constructor(
    provider: AnalyticsProvider,
    private readonly filter: EventFilter,
  ) {
    super(provider);
  }

  override async logEvent(name: string, data: EventData): Promise<unknown> {
    const { include, exclude } = this.filter;
    const passes = (include?.includes(name) ?? true) && !exclude?.includes(name);
    return passes ? super.logEvent(name, data) : undefined;
  }
}

export interface AnalyticsRecord {
  readonly event: string;
  readonly data?: EventData;
}

/** The new name of an event, or the records that replace it. */
export type EventMapping = string | Made | ((data: EventData) => Made);
type Made = AnalyticsRecord | readonly (AnalyticsRecord | undefined)[] | undefined;

/** Renames or replaces events, and drops those that are not in its table. */
export class EventMapperAnalyticsProvider extends ProxyAnalyticsProvider {
  readonly #events: ReadonlyMap<string, EventMapping>;

  constructor(provider: AnalyticsProvider, events: Readonly<Record<string, EventMapping>>) {
    super(provider);
    this.#events = new Map(Object.entries(events));
  }

  override logEvent(name: string, data: EventData): Promise<unknown> {
    const mapping = this.#events.get(name);
    const made = typeof mapping === 'function' ? mapping(data) : mapping;
    const records = typeof made === 'string' ? [{ event: made, data }] : [made].flat();
    // A record without a name is dropped: its setting has been left empty.
    return Promise.all(
      records.flatMap((record) => (record?.event ? [super.logEvent(record.event, record.data ?? {})] : [])),
    );
  }
}
