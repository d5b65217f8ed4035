import { isRecord } from '#core/data/records';
import { Queue } from '#core/Queue';
import { later } from '#core/time/later';
import type { ActionCondition } from '#framework/conditions/ICondition';
import type { StorageAdapter } from '#framework/storage/StorageAdapter';
import type { AnalyticsProvider, EventData } from './AnalyticsProvider';
import { ProxyAnalyticsProvider } from './providers';

interface StoredEvent {
  readonly name: string;
  readonly data: EventData;
}

export interface BufferAnalyticsProviderOptions {
  readonly provider: AnalyticsProvider;
  readonly storage: Pick<StorageAdapter, 'getData' | 'setData'>;
  /** The largest number of stored events. A further event replaces the oldest one. */
  readonly bufferSize?: number;
  /** The largest number of events that are sent at once. */
  readonly limitSend?: number;
  /** Milliseconds to wait after a failure. */
  readonly timeoutSend?: number;
  /** While this is false, events are stored but not sent. */
  readonly availabilitySend?: ActionCondition;
}

/**
 * Stores events on the device until the next provider has delivered them. After a failure it waits; the first event
 * after that time starts the next attempt.
 */
export class BufferAnalyticsProvider extends ProxyAnalyticsProvider {
  static readonly DEFAULT_BUFFER_SIZE = 1000;
  static readonly DEFAULT_LIMIT_SEND = 100;
  static readonly DEFAULT_TIMEOUT_SEND = 10_000;

  readonly #options: BufferAnalyticsProviderOptions;
  /** Oldest first. The storage keeps a reference to this object, and reads it when it writes. */
  readonly #buffer: { items: StoredEvent[] } = { items: [] };
  /** Before the stored events are read, they must not be overwritten. */
  #isRead = false;
  #isResting = false;
  #timeoutSend: number;
  #stopWaiting = () => {};
  readonly #passes = new Queue();

  constructor(options: BufferAnalyticsProviderOptions) {
    super(options.provider);
    this.#options = options;
    this.#timeoutSend = options.timeoutSend ?? BufferAnalyticsProvider.DEFAULT_TIMEOUT_SEND;
  }

  /** Events that arrive before it has ended are added after the stored ones. */
  override async init(): Promise<void> {
    const stored = await this.#read();
    const { bufferSize = BufferAnalyticsProvider.DEFAULT_BUFFER_SIZE } = this.#options;
    this.#buffer.items = [...stored, ...this.#buffer.items].slice(-bufferSize);
    this.#isRead = true;
    if (this.#buffer.items.length > stored.length) this.#save();
    await super.init();
  }

  /** Resolves after an attempt to send the event, or without one while sending has to wait. */
  override logEvent(name: string, data: EventData): Promise<void> {
    const { items } = this.#buffer;
    const { bufferSize = BufferAnalyticsProvider.DEFAULT_BUFFER_SIZE } = this.#options;
    if (items.length >= bufferSize) items.shift();
    items.push({ name, data });
    this.#save();
    return this.#passes.run(() => this.#send());
  }

  /** Takes effect at the next failure. */
  setTimeoutSend(timeout: number): void {
    this.#timeoutSend = timeout;
  }

  getEventBuffer(): { readonly items: readonly StoredEvent[] } {
    return this.#buffer;
  }

  async #read(): Promise<readonly StoredEvent[]> {
    try {
      const stored = await this.#options.storage.getData();
      return isRecord(stored) && Array.isArray(stored.items) ? stored.items.filter(isStoredEvent) : [];
    } catch (error) {
      console.warn('[Analytics] Failed to load events', error);
      return [];
    }
  }

  #save(): void {
    if (!this.#isRead) return;
    this.#options.storage
      .setData(this.#buffer)
      .catch((error: unknown) => console.warn('[Analytics] Failed to save events', error));
  }

  async #send(): Promise<void> {
    const { limitSend = BufferAnalyticsProvider.DEFAULT_LIMIT_SEND, availabilitySend } = this.#options;
    while (this.#isRead && !this.#isResting && this.#buffer.items.length > 0) {
      if (availabilitySend && !(await availabilitySend.check())) return;
      await Promise.all(this.#buffer.items.slice(0, limitSend).map((event) => this.#deliver(event)));
    }
  }

  async #deliver(event: StoredEvent): Promise<void> {
    try {
      await this.provider.logEvent(event.name, event.data);
    } catch {
      return this.#rest();
    }
    this.#buffer.items = this.#buffer.items.filter((other) => other !== event);
    this.#save();
  }

  #rest(): void {
    this.#isResting = true;
    this.#stopWaiting();
    this.#stopWaiting = later(() => (this.#isResting = false), this.#timeoutSend);
  }
}

const isStoredEvent = (value: unknown): value is StoredEvent =>
  isRecord(value) && typeof value.name === 'string' && isRecord(value.data);
