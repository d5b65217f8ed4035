import type { ActionTable } from '#framework/actions/ActionNames';
import { ApplicationActionConfig } from '#game/actions/ApplicationActionConfig';
import { NoticeActionConfig } from '#game/actions/NoticeActionConfig';
import { coinEventActions } from '#game/events/coin/coinEventActions';
import { tournamentActions } from '#game/events/tournament/tournamentActions';
import { MetaActionConfig } from '#game/house/MetaActionConfig';
import { MergeActionConfig } from '#game/merge/MergeActionConfig';
import { giftActions } from '#game/rewards/daily/giftActions';
import { rewardActions } from '#game/rewards/rewardActions';
import { settingsActions } from '#game/settings/settingsActions';
import { shopActions } from '#game/shop/shopActions';
import { StartActionConfig } from './start/StartActionConfig';
import { DevActionConfig } from './testers/DevActionConfig';

/** What runs under each name of `ActionNames`. */
export const ActionConfig: ActionTable = {
  ...StartActionConfig,
  ...DevActionConfig,
  ...ApplicationActionConfig,
  ...MetaActionConfig,
  ...shopActions,
  ...NoticeActionConfig,
  ...settingsActions,
  ...MergeActionConfig,
  ...giftActions,
  ...rewardActions,
  ...coinEventActions,
  ...tournamentActions,
};
