import { type Knowing, type ValueName, values } from '#game/values/values';
import type { EventData } from '#platform/analytics/AnalyticsProvider';

/** The fields of every report, and the value of each. */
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

/** Returns the player, their progress and the version of the game. It is called at every tap. */
export const eventContext = (services: Knowing) => (): EventData =>
  Object.fromEntries(Object.entries(told).map(([field, name]) => [field, values[name](services)]));
