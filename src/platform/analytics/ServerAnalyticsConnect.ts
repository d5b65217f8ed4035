import type { HttpClient } from '#core/http/HttpClient';
import type { EventData } from './AnalyticsProvider';

/** An event with the id by which the response refers to it. */
export interface NumberedEvent {
  readonly id: number;
  readonly name: string;
  readonly data: EventData;
}

export interface ServerAnalyticsConnectOptions {
  readonly httpClient: Pick<HttpClient, 'request'>;
  readonly url: string;
}

declare module '#core/di/Services' {
  interface Services {
    ServerAnalyticsConnectSettings: Pick<ServerAnalyticsConnectOptions, 'url'>;
  }
}

/** Sends events to the game's own statistics. */
export class ServerAnalyticsConnect {
  constructor(private readonly options: ServerAnalyticsConnectOptions) {}

  /** Resolves with the response, which should contain a result for each event. */
  post(events: readonly NumberedEvent[]): Promise<unknown> {
    const { httpClient, url } = this.options;
    return httpClient.request(url, { method: 'post', body: events });
  }
}
