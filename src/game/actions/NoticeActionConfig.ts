import { DI } from '#core/di/DI';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { WindowAction } from '#framework/ui/windows/WindowAction';
import { ConfirmWindowAction } from '#game/kit/notices/ConfirmWindowAction';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import { when } from './ConditionConfig';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowHelpWindow: null;
    /** Explains where coins come from. */
    CoinHelpWindow: null;
    ShowCoinHelpWindow: null;
    ShowCoinHelpWindowOnMerge: null;
    /** Explains where crystals come from. */
    NoCrystall: null;
    ShowCrystallHelpWindow: null;
    ShowNoCrystallHelpWindow: null;
    ShowRemoveBubbleWindow: { imageKey: string; acceptCallback: () => unknown };
    ShowConfirmExitWindow: null;
    ShowSaveProgressWindow: null;
    SaveProgress: null;
    DoSaveProgress: null;
    ShowCrystallHelpWindowFromShop: null;
  }
}

const windowManager = DI.cfg('WindowManager');

/** Messages and questions that every scene can show. */
export const NoticeActionConfig = {
  ShowHelpWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'Help',
    caller: answers(ShowHelpWindowAction, { button: null }),
  }),
  CoinHelpWindow: when('MergeSceneActionCondition', 'ShowCoinHelpWindowOnMerge', 'ShowCoinHelpWindow'),
  ShowCoinHelpWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'ItemCoinHelp',
    // The button loads the board, and the window is destroyed together with this scene.
    autoClose: false,
    caller: answers(ShowHelpWindowAction, { button: 'LoadMergeScene' }),
  }),
  ShowCoinHelpWindowOnMerge: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'ItemCoinHelp',
    caller: answers(ShowHelpWindowAction, { button: null }),
  }),
  NoCrystall: when('InAppPurchaseAvailableCondition', 'ShowCrystallHelpWindow', 'ShowNoCrystallHelpWindow'),
  ShowCrystallHelpWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'ItemCrystallHelp',
    autoClose: false,
    caller: answers(ShowHelpWindowAction, { button: 'CloseAndShowInAppShopWindow' }),
  }),
  ShowNoCrystallHelpWindow: DI.instance(WindowAction, { windowManager, window: 'NoItemCrystallHelp' }),
  ShowRemoveBubbleWindow: DI.instance(ConfirmWindowAction, {
    windowManager,
    window: 'RemoveBubble',
    caller: answers(ConfirmWindowAction, { confirm: null }),
  }),
  ShowConfirmExitWindow: DI.instance(ConfirmWindowAction, {
    windowManager,
    window: 'Exit',
    caller: answers(ConfirmWindowAction, { confirm: 'ExitGame' }),
  }),
  ShowSaveProgressWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'SaveProgress',
    caller: answers(ShowHelpWindowAction, { button: 'SaveProgress' }),
  }),
  /** Uploads the progress of the present player before the sign-in with another account, so that nothing is lost. */
  async SaveProgress({ ActionManager, AuthService, ProgressGateway, SaveProgressProvider }) {
    await ProgressGateway.flush();
    await AuthService.signOut();
    await AuthService.signIn(SaveProgressProvider);
    await ActionManager.run('LoadStartScene');
  },
  DoSaveProgress: when('SaveProgressCondition', 'ShowSaveProgressWindow'),
  ShowCrystallHelpWindowFromShop: proxy('ShowCrystallHelpWindow'),
} satisfies Partial<ActionTable>;
