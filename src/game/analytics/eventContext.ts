import { type Knowing, type ValueName, values } from '#game/values/values';
import type { EventData } from '#platform/analytics/AnalyticsProvider';

/** What every event tells, by its name in the statistics. */
const told = {
  event_client_dt: 'time',
  user_id: 'userId',
  level_number: 'level',
  day: 'day',
  app_version: 'version',
  platform: 'platform',
  session_number: 'session',
  app_session_number: 'appSession',
  app_total_time: 'playTime',
} as const satisfies Record<string, ValueName>;

/** Tells who plays, how far they are, and in which game. It is called with every tap. */
export const eventContext = (services: Knowing) => (): EventData =>
  Object.fromEntries(Object.entries(told).map(([field, name]) => [field, values[name](services)]));
