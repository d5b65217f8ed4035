import type { Services } from '#core/di/Services';
import { now } from '#core/time/now';
import { scenes } from '#engine/scenes/scenes';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { User } from '#framework/user/User';
import { countOf } from '#game/player/countOf';

/** The services that contain the values. */
export interface Knowing extends Pick<Services, 'AppVersion' | 'Platform'> {
  readonly ActivityTracker: Pick<Services['ActivityTracker'], 'getActivity'>;
  readonly MetaGameManager: {
    getCurrentMetaGame(): {
      readonly modules: Pick<MetaModules, 'tasks' | 'moneyDash' | 'tournament'>;
    } | null;
  };
  readonly UserManager: {
    hasCurrentUser(): boolean;
    getCurrentUser(): Pick<User, 'id' | 'items' | 'attributes' | 'isFirstVisit'>;
  };
}

const playerOf = ({ UserManager }: Knowing) =>
  UserManager.hasCurrentUser() ? UserManager.getCurrentUser() : null;

/** Returns `null` before there is a meta game. */
const modulesOf = ({ MetaGameManager }: Knowing) => MetaGameManager.getCurrentMetaGame()?.modules ?? null;

/**
 * Facts about the game, by name, for statistics and conditions. Each function returns the present value, and nothing
 * else reads it in another way.
 */
export const values = {
  time: now,
  version: ({ AppVersion }) => AppVersion.get(),
  platform: ({ Platform }) => Platform,
  scene: () => scenes.current.name,

  userId: (services) => playerOf(services)?.id ?? '',
  isNewUser: (services) => playerOf(services)?.isFirstVisit ?? false,
  session: (services) => playerOf(services)?.attributes.sessionNumber,
  appSession: ({ ActivityTracker }) => ActivityTracker.getActivity()?.sessionNumber,
  playTime: ({ ActivityTracker }) => ActivityTracker.getActivity()?.totalGameTime,

  level: (services) => countOf(playerOf(services)?.items, { spec: 'resources', name: 'level' }),
  day: (services) => modulesOf(services)?.tasks.getTaskDayState().id ?? 0,
  openTasks: (services) => modulesOf(services)?.tasks.getFilteredTasks().length ?? 0,
  coinEvent: (services) => modulesOf(services)?.moneyDash.getCurrentStateKey() ?? null,
  tournament: (services) => modulesOf(services)?.tournament.getCurrentStateKey() ?? null,
} satisfies Readonly<Record<string, (services: Knowing) => unknown>>;

export type ValueName = keyof typeof values;
