import type { HttpClient } from '#core/http/HttpClient';
import type { EventData } from './AnalyticsProvider';

/** An event on its way to the backend. */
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

/** Brings events to the game's own statistics. */
export class ServerAnalyticsConnect {
  constructor(private readonly options: ServerAnalyticsConnectOptions) {}

  /** Resolves with the answer, which should tell what has become of each event. */
  post(events: readonly NumberedEvent[]): Promise<unknown> {
    const { httpClient, url } = this.options;
    return httpClient.request(url, { method: 'post', body: events });
  }
}
