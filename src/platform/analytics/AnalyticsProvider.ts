/** The fields of an event. One that is `undefined` is not sent. */
export type EventData = Readonly<Record<string, unknown>>;

/** Receives the game's events, and delivers them or passes them on. */
export interface AnalyticsProvider {
  init(): Promise<unknown>;
  setUserId(id: string): Promise<unknown>;
  /** Resolves when this provider has nothing left to do for the event. */
  logEvent(name: string, data: EventData): Promise<unknown>;
}
