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
    /** Tells where coins come from. */
    CoinHelpWindow: null;
    ShowCoinHelpWindow: null;
    ShowCoinHelpWindowOnMerge: null;
    /** Tells where crystals come from. */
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

/** Messages and questions that every scene has. */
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
    // It goes with the scene.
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
  /** The game goes on as the connected player. Who has played until now keeps everything. */
  async SaveProgress({ ActionManager, AuthService, ProgressGateway, SaveProgressProvider }) {
    await ProgressGateway.flush();
    await AuthService.signOut();
    await AuthService.signIn(SaveProgressProvider);
    await ActionManager.run('LoadStartScene');
  },
  DoSaveProgress: when('SaveProgressCondition', 'ShowSaveProgressWindow'),
  ShowCrystallHelpWindowFromShop: proxy('ShowCrystallHelpWindow'),
} satisfies Partial<ActionTable>;
