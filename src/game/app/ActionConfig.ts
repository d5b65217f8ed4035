import type { ActionTable } from '#framework/actions/ActionNames';
import { ApplicationActionConfig } from '#game/actions/ApplicationActionConfig';
import { NoticeActionConfig } from '#game/actions/NoticeActionConfig';
import { MoneyDashActionConfig } from '#game/events/coin/MoneyDashActionConfig';
import { TournamentActionConfig } from '#game/events/tournament/TournamentActionConfig';
import { MetaActionConfig } from '#game/house/MetaActionConfig';
import { MergeActionConfig } from '#game/merge/MergeActionConfig';
import { GiftActionConfig } from '#game/rewards/daily/GiftActionConfig';
import { RewardActionConfig } from '#game/rewards/RewardActionConfig';
import { SettingsActionConfig } from '#game/settings/SettingsActionConfig';
import { ShopActionConfig } from '#game/shop/ShopActionConfig';
import { StartActionConfig } from './start/StartActionConfig';
import { DevActionConfig } from './testers/DevActionConfig';

/** The action behind each name of `ActionNames`. */
export const ActionConfig: ActionTable = {
  ...StartActionConfig,
  ...DevActionConfig,
  ...ApplicationActionConfig,
  ...MetaActionConfig,
  ...ShopActionConfig,
  ...NoticeActionConfig,
  ...SettingsActionConfig,
  ...MergeActionConfig,
  ...GiftActionConfig,
  ...RewardActionConfig,
  ...MoneyDashActionConfig,
  ...TournamentActionConfig,
};
