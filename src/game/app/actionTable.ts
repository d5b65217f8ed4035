import { answers } from '#framework/actions/ActionCaller';
import { DI } from '#core/di/DI';
import { Action } from '#framework/actions/Action';
import { rewardActions } from '#game/rewards/rewardActions';
import { houseTable } from '#game/house/houseTable';
import { boardActions } from '#game/merge/boardActions';
import { testerActions } from './testers/testerActions';
import { startTable } from './start/startTable';
import { storyActions } from '#game/house/story/storyActions';
import { coinEventActions } from '#game/events/coin/coinEventActions';
import { shopActions } from '#game/shop/shopActions';
import { giftActions } from '#game/rewards/daily/giftActions';
import { noticeActions } from '#game/actions/noticeActions';
import { settingsActions } from '#game/settings/settingsActions';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import type { ActionTable } from '#framework/actions/ActionNames';
import { applicationActions } from '#game/actions/applicationActions';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    DoShowTournamentWindow: null;
    ShowTournamentCompleteWindow: null;
  }
}

const notOpenYet = DI.instance(ShowHelpWindowAction, {
  windowManager: DI.cfg('WindowManager'),
  window: 'NotOpenYet',
  caller: answers(ShowHelpWindowAction, { button: null }),
});

/** Until there is a tournament. */
const withoutTournament = {
  DoShowTournamentWindow: notOpenYet,
  // Opens by itself: nobody has asked for it.
  ShowTournamentCompleteWindow: DI.instance(Action),
} satisfies Partial<ActionTable>;

/** What runs under each name of `ActionNames`. */
export const actionTable: ActionTable = {
  ...startTable,
  ...testerActions,
  ...applicationActions,
  ...houseTable,
  ...storyActions,
  ...withoutTournament,
  ...shopActions,
  ...noticeActions,
  ...settingsActions,
  ...boardActions,
  ...giftActions,
  ...rewardActions,
  ...coinEventActions,
};
