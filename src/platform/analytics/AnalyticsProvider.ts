/** The fields of an event. One that is `undefined` is not sent. */
export type EventData = Readonly<Record<string, unknown>>;

/** Takes the events of the game, and delivers them or hands them on. */
export interface AnalyticsProvider {
  init(): Promise<unknown>;
  setUserId(id: string): Promise<unknown>;
  /** Resolves when the event has been handled as far as this provider is concerned. */
  logEvent(name: string, data: EventData): Promise<unknown>;
}
