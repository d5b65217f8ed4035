import type { AnalyticsProvider, EventData } from './AnalyticsProvider';

declare module '#core/di/Services' {
  interface Services {
    AnalyticsService: AnalyticsService;
    AnalyticsProvider: AnalyticsProvider;
  }
}

/** Receives all events of the game. */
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

  /** Can be called before `init`: a provider that is not ready keeps the events. */
  logEvent(name: string, data: EventData = {}): Promise<unknown> {
    return this.provider.logEvent(name, data);
  }
}
