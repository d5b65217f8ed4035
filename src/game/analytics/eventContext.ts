import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';
import type { ActivityTracker } from '#framework/activity/ActivityTracker';
import type { User } from '#framework/user/User';
import type { EventData } from '#platform/analytics/AnalyticsProvider';
import { amountOf } from '#game/player/amountOf';
import { UserItemName } from '#game/player/UserItemConfig';
import type { TaskMetaModule } from '#game/house/modules/TaskMetaModule';

export interface ContextSources {
  readonly ActivityTracker: Pick<ActivityTracker, 'getActivity'>;
  readonly AppVersion: IGetter<string>;
  readonly MetaGameManager: {
    getCurrentMetaGame(): {
      readonly modules: { readonly tasks: Pick<TaskMetaModule, 'getTaskDayState'> };
    } | null;
  };
  readonly Platform: string;
  readonly UserManager: {
    hasCurrentUser(): boolean;
    getCurrentUser(): Pick<User, 'id' | 'items' | 'attributes'>;
  };
}

/** Returns a function that tells who plays, how far they are, and in which game. It is called with every tap. */
export function eventContext({
  ActivityTracker: tracker,
  AppVersion: version,
  MetaGameManager: games,
  Platform: platform,
  UserManager: users,
}: ContextSources): () => EventData {
  return () => {
    const user = users.hasCurrentUser() ? users.getCurrentUser() : null;
    const activity = tracker.getActivity();
    return {
      event_client_dt: now(),
      user_id: user?.id ?? '',
      level_number: user ? amountOf(user.items, UserItemName.Level) : 0,
      day: games.getCurrentMetaGame()?.modules.tasks.getTaskDayState().id ?? 0,
      app_version: version.get(),
      platform,
      session_number: user?.attributes.sessionNumber,
      app_session_number: activity?.sessionNumber,
      app_total_time: activity?.totalGameTime,
    };
  };
}
