import type { AnalyticsProvider, EventData } from './AnalyticsProvider';

declare module '#core/di/Services' {
  interface Services {
    AnalyticsService: AnalyticsService;
    AnalyticsProvider: AnalyticsProvider;
  }
}

/** Where the game tells what happens in it. */
export class AnalyticsService {
  #isAvailable = false;

  constructor(private readonly provider: AnalyticsProvider) {}

  isAvailable(): boolean {
    return this.#isAvailable;
  }

  async init(): Promise<void> {
    this.#isAvailable = false;
    await this.provider.init();
    this.#isAvailable = true;
  }

  setUserId(id: string): Promise<unknown> {
    return this.provider.setUserId(id);
  }

  /** Events are taken at any time: a provider that has yet to begin keeps them. */
  logEvent(name: string, data: EventData = {}): Promise<unknown> {
    return this.provider.logEvent(name, data);
  }
}
