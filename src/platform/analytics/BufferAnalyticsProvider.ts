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
  /** Most events that are kept. A further one drops the oldest. */
  readonly bufferSize?: number;
  /** Most events that are handed on together. */
  readonly limitSend?: number;
  /** Milliseconds without an attempt after a failure. */
  readonly timeoutSend?: number;
  /** Holds back the sending, but not the events, while it is false. */
  readonly availabilitySend?: ActionCondition;
}

/**
 * Keeps events on the device until the next provider has delivered them. After a failure, the first event that comes
 * when the time is over takes the others along.
 */
export class BufferAnalyticsProvider extends ProxyAnalyticsProvider {
  static readonly DEFAULT_BUFFER_SIZE = 1000;
  static readonly DEFAULT_LIMIT_SEND = 100;
  static readonly DEFAULT_TIMEOUT_SEND = 10_000;

  readonly #options: BufferAnalyticsProviderOptions;
  /** Oldest first. The storage keeps this object, and reads it when it writes. */
  readonly #buffer: { items: StoredEvent[] } = { items: [] };
  /** Until then, what is stored must not be replaced. */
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

  /** Events may come before it has ended. They are kept behind the stored ones. */
  override async init(): Promise<void> {
    const stored = await this.#read();
    const { bufferSize = BufferAnalyticsProvider.DEFAULT_BUFFER_SIZE } = this.#options;
    this.#buffer.items = [...stored, ...this.#buffer.items].slice(-bufferSize);
    this.#isRead = true;
    if (this.#buffer.items.length > stored.length) this.#save();
    await super.init();
  }

  /** Resolves when there has been an attempt to send the event, or none was due. */
  override logEvent(name: string, data: EventData): Promise<void> {
    const { items } = this.#buffer;
    const { bufferSize = BufferAnalyticsProvider.DEFAULT_BUFFER_SIZE } = this.#options;
    if (items.length >= bufferSize) items.shift();
    items.push({ name, data });
    this.#save();
    return this.#passes.run(() => this.#send());
  }

  /** Holds from the next failure on. */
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
    // It may have been dropped meanwhile.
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
