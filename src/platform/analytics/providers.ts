import type { AnalyticsProvider, EventData } from './AnalyticsProvider';

/** Hands everything to several providers at once. Rejects as soon as one does; the others go on. */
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

/** Stands before another provider. */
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
  /** The only events that pass; all, if not given. */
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

/** The new name of an event, or what is made of its data. */
export type EventMapping = string | Made | ((data: EventData) => Made);
type Made = AnalyticsRecord | readonly (AnalyticsRecord | undefined)[] | undefined;

/** Has other names for the events, and drops those that have none. */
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
    // Settings that nobody has filled in are empty.
    return Promise.all(
      records.flatMap((record) => (record?.event ? [super.logEvent(record.event, record.data ?? {})] : [])),
    );
  }
}
