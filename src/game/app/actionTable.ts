import { rewardActions } from '#game/rewards/rewardActions';
import { houseTable } from '#game/house/houseTable';
import { boardActions } from '#game/merge/boardActions';
import { testerActions } from './testers/testerActions';
import { startTable } from './start/startTable';
import { storyActions } from '#game/house/story/storyActions';
import { coinEventActions } from '#game/events/coin/coinEventActions';
import { tournamentActions } from '#game/events/tournament/tournamentActions';
import { shopActions } from '#game/shop/shopActions';
import { giftActions } from '#game/rewards/daily/giftActions';
import { noticeActions } from '#game/actions/noticeActions';
import { settingsActions } from '#game/settings/settingsActions';
import type { ActionTable } from '#framework/actions/ActionNames';
import { applicationActions } from '#game/actions/applicationActions';

/** What runs under each name of `ActionNames`. */
export const actionTable: ActionTable = {
  ...startTable,
  ...testerActions,
  ...applicationActions,
  ...houseTable,
  ...storyActions,
  ...shopActions,
  ...noticeActions,
  ...settingsActions,
  ...boardActions,
  ...giftActions,
  ...rewardActions,
  ...coinEventActions,
  ...tournamentActions,
};
