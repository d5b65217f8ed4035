import { DI } from '#core/di/DI';
import { Action } from '#framework/actions/Action';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { RunMetaGameScenarioAction } from '#framework/meta-game/RunMetaGameScenarioAction';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import type { DataStorage } from '#framework/storage/DataStorage';
import { ConditionConfig, when } from '#game/actions/ConditionConfig';
import { metaModule } from '#game/actions/metaModule';
import { RuntimeStorageKey } from '#game/player/StorageConfig';
import { values } from '#game/values/values';
import { coinScenarios } from './coinScenarios';
import { ShowMoneyDashRewardAction } from './ShowMoneyDashRewardAction';
import { ShowMoneyDashWindowAction, type ShowMoneyDashWindowOptions } from './ShowMoneyDashWindowAction';
import type { OpenReason } from './speeches';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowMoneyDashWindow: Pick<ShowMoneyDashWindowOptions, 'openReason' | 'overrideState'> & {
      queue?: boolean;
    };
    ShowMoneyDashAnnouncementWindow: null;
    MoneyDashStart: null;
    RunMoneyDashRewardScenario: null;
    ShowMoneyDashRewardWindow: null;
    ShowMoneyDashDoneWindow: null;
    ShowMoneyDashStartWindow: null;
    ShowMoneyDashCompleteStateWindow: null;
    MoneyDashStartOnMeta: null;
    MoneyDashStartOnMerge: null;
    RunMoneyDashStartScenario: null;
    CloseMoneyDashRewardWindow: null;
  }
}

interface CoinEventOptions extends Pick<MetaModules, 'moneyDash'> {
  readonly actionManager: ActionManager;
}

const show = (actionManager: ActionManager, openReason: OpenReason) =>
  actionManager.run('ShowMoneyDashWindow', { openReason });

/** Players who do not know the event yet are introduced to it in the house, and not while they play on the board. */
class StartMoneyDashAction extends Action {
  constructor(
    private readonly options: CoinEventOptions &
      Pick<MetaModules, 'tutorials'> & { readonly flags: DataStorage },
  ) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, moneyDash, tutorials, flags } = this.options;
    const isHome = ConditionConfig.MainSceneActionCondition();
    if (moneyDash.getCurrentStateKey() !== 'pre_active') return;
    await flags.setItem(RuntimeStorageKey.ShowMoneyDashOffer, true);
    if (isHome || tutorials.hasCompleted('money-dash')) await actionManager.run('ShowMoneyDashStartWindow');
  }
}

/** Shows the reward for a target, and then the state of the event. */
class CelebrateStageAction extends Action {
  constructor(private readonly options: CoinEventOptions & { readonly scenarioManager: ScenarioManager }) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, moneyDash, scenarioManager } = this.options;
    if (moneyDash.getCurrentStateKey() !== 'reward') return;
    const isHere = await scenarioManager.play(coinScenarios.moneyDashReward).catch((error: unknown) => {
      console.warn('The celebration of a coin target has broken off:', error);
      return true;
    });
    if (isHere && moneyDash.getCurrentStateKey() === 'active') await show(actionManager, 'COMPLETE_STAGE');
  }
}

const actionManager = DI.cfg('ActionManager');
const windowManager = DI.cfg('WindowManager');
const moneyDash = metaModule('moneyDash');

const eventWindow = {
  windowManager,
  moneyDash,
  tutorials: metaModule('tutorials'),
  window: 'MoneyDash' as const,
};

/** The actions of the coin event, from its announcement to its end. */
export const MoneyDashActionConfig = {
  ShowMoneyDashWindow: DI.instance(ShowMoneyDashWindowAction, {
    ...eventWindow,
    caller: answers(ShowMoneyDashWindowAction, { play: 'TryLoadMergeScene', leave: null }),
  }),
  /** A player who closes the window, and does not go to the board, is shown an offer for the event. */
  ShowMoneyDashStartWindow: DI.instance(ShowMoneyDashWindowAction, {
    ...eventWindow,
    openReason: 'START',
    caller: answers(ShowMoneyDashWindowAction, {
      play: 'TryLoadMergeScene',
      leave: 'ShowMoneyDashOfferWindow',
    }),
  }),
  ShowMoneyDashAnnouncementWindow: sequence(
    proxy('ShowMoneyDashWindow', { queue: true }),
    ({ MetaGameManager: { modules } }) => modules.moneyDash.getState('soon').setValue(true),
  ),
  MoneyDashStart: DI.instance(StartMoneyDashAction, {
    actionManager,
    moneyDash,
    tutorials: metaModule('tutorials'),
    flags: DI.cfg('RuntimeStorage'),
  }),
  RunMoneyDashRewardScenario: DI.instance(CelebrateStageAction, {
    actionManager,
    moneyDash,
    scenarioManager: DI.cfg('ScenarioManager'),
  }),
  ShowMoneyDashRewardWindow: DI.instance(ShowMoneyDashRewardAction, {
    windowManager,
    moneyDash,
    rewardsHandler: DI.cfg('RewardsHandler'),
    flyingRewards: DI.cfg('FlyingRewards'),
    window: 'MoneyDashReward',
  }),
  /** If the event ends during the story, this window is asked for twice: at that moment, and after the story. */
  async ShowMoneyDashDoneWindow(services) {
    if (values.coinEvent(services) === 'done') await show(services.ActionManager, 'WIN_OR_LOSE');
  },
  ShowMoneyDashCompleteStateWindow: proxy('ShowMoneyDashWindow', { openReason: 'COMPLETE_STAGE' }),
  MoneyDashStartOnMeta: when('MainSceneActionCondition', 'MoneyDashStart'),
  MoneyDashStartOnMerge: when('MergeSceneActionCondition', 'MoneyDashStart'),
  RunMoneyDashStartScenario: DI.instance(RunMetaGameScenarioAction, {
    scenarioManager: DI.cfg('ScenarioManager'),
    scenarios: metaModule('scenario'),
    scenario: 'moneyDashTutorial',
  }),
  CloseMoneyDashRewardWindow: sequence(proxy('CloseCurrentWindow'), proxy('TryLoadMergeScene')),
} satisfies Partial<ActionTable>;
