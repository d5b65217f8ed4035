import { isRecord } from '#core/data/records';
import { HttpClientRequestError } from '#core/http/HttpClientRequestError';
import { later } from '#core/time/later';
import type { AnalyticsProvider, EventData } from './AnalyticsProvider';
import type { NumberedEvent, ServerAnalyticsConnect } from './ServerAnalyticsConnect';

const LAST_ID = 1_000_000;
const WARNING = '[Analitics] Failed to send event';

export interface BundleAnalyticsProviderOptions {
  readonly connect: Pick<ServerAnalyticsConnect, 'post'>;
  /** Milliseconds for which events are collected before they are sent. */
  readonly timeout?: number;
  /** The largest number of events in one request. */
  readonly maxSize?: number;
}

interface PendingEvent {
  readonly name: string;
  readonly data: EventData;
  readonly settle: (isDelivered: boolean) => void;
}

/** Sends several events together, one request after another. Rejects an event that the backend has not accepted. */
export class BundleAnalyticsProvider implements AnalyticsProvider {
  readonly #options: Required<BundleAnalyticsProviderOptions>;
  #pending: PendingEvent[] = [];
  #isSending = false;
  #lastId = 0;

  constructor({ connect, timeout, maxSize }: BundleAnalyticsProviderOptions) {
    this.#options = { connect, timeout: timeout || 100, maxSize: maxSize || 10 };
  }

  async init(): Promise<void> {}

  async setUserId(): Promise<void> {}

  logEvent(name: string, data: EventData): Promise<void> {
    return new Promise((resolve, reject) => {
      const settle = (isDelivered: boolean) =>
        isDelivered ? resolve() : reject(new Error(`Event not delivered: ${name}`));
      this.#pending.push({ name, data, settle });
      this.#schedule();
    });
  }

  #schedule(): void {
    if (this.#isSending || this.#pending.length === 0) return;
    this.#isSending = true;
    later(() => void this.#sendBundle(), this.#options.timeout);
  }

  async #sendBundle(): Promise<void> {
    const bundle = this.#pending.splice(0, this.#options.maxSize);
    const events = bundle.map(({ name, data }) => ({ id: this.#nextId(), name, data }));
    const delivered = await this.#post(events);
    for (const [i, { settle }] of bundle.entries()) settle(delivered.has(events[i]!.id));
    this.#isSending = false;
    this.#schedule();
  }

  /** Resolves with the ids of the events that need not be sent again. */
  async #post(events: readonly NumberedEvent[]): Promise<ReadonlySet<unknown>> {
    try {
      const answer = await this.#options.connect.post(events);
      const results = Array.isArray(answer) ? answer.filter(isRecord) : [];
      for (const result of results) if (result.success === false) console.warn(WARNING, result, result.error);
      return new Set(results.map(({ id }) => id));
    } catch (error) {
      // The backend would refuse the same events again. Without a status, there was no response.
      const isRefused = error instanceof HttpClientRequestError && error.code !== null && error.code < 500;
      if (!isRefused) return new Set();
      console.warn(WARNING, error.message);
      return new Set(events.map(({ id }) => id));
    }
  }

  #nextId(): number {
    this.#lastId = (this.#lastId % LAST_ID) + 1;
    return this.#lastId;
  }
}
