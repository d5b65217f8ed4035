import { expect, test } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { playerWith } from '#framework/testing/playerItems';
import { UserManager } from '#framework/user/UserManager';
import type { Knowing } from '#game/values/values';
import { eventContext } from './eventContext';

test('each event names the player and their progress, even before the sign-in', () => {
  const start: Knowing = {
    ActivityTracker: { getActivity: () => null },
    AppVersion: new ValueGetter('v1'),
    MetaGameManager: { getCurrentMetaGame: () => null },
    Platform: 'google-play',
    UserManager: new UserManager(),
  };
  expect(eventContext(start)()).toMatchObject({ user_id: '', level_number: 0, day: 0, app_version: 'v1' });

  const player = playerWith({ spec: 'resources', name: 'level', amount: 7 });
  Object.assign(player.getCurrentUser(), { id: 'u1', attributes: { sessionNumber: 9 } });
  const context = eventContext({ ...start, UserManager: player })();
  expect(context).toMatchObject({ user_id: 'u1', level_number: 7, session_number: 9 });
});
