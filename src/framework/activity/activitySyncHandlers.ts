import { now } from '#core/time/now';
import { inBackground } from '../inBackground';
import type { SyncService } from '../sync/SyncService';
import type { Activity } from './Activity';

export interface ActivitySyncHandler {
  /** The backend's record, or nothing. */
  fetch(): Promise<unknown>;
  sync(activity: Activity): void;
}

export class ServiceSyncHandler implements ActivitySyncHandler {
  readonly #service: SyncService;

  constructor({ service }: { readonly service: SyncService }) {
    this.#service = service;
  }

  fetch(): Promise<unknown> {
    return this.#service.syncData();
  }

  sync(activity: Activity): void {
    inBackground(this.#service.save(activity));
  }
}

export interface TimeoutSyncHandlerOptions {
  readonly handler: ActivitySyncHandler;
  /** Milliseconds. */
  readonly timeout: number;
}

/**
 * Limits how often records are sent. Those in between are dropped, since the next one contains their values.
 */
export class TimeoutSyncHandler implements ActivitySyncHandler {
  #passedAt = -Infinity;

  constructor(private readonly options: TimeoutSyncHandlerOptions) {}

  fetch(): Promise<unknown> {
    return this.options.handler.fetch();
  }

  sync(activity: Activity): void {
    // A clock that was turned back must not hold the records back until it is there again.
    if (Math.abs(now() - this.#passedAt) < this.options.timeout) return;
    this.#passedAt = now();
    this.options.handler.sync(activity);
  }
}
