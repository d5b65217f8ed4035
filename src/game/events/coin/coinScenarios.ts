import type { ScenarioConfig } from '#framework/scenarios/Scenario';

/** What the race for coins plays by name. */
export const coinScenarios = {
  /** Its window points by itself at what is to be touched. */
  moneyDashTutorial: [[{ type: 'action', run: { action: 'ShowMoneyDashStartWindow' } }]],
  /** A tap anywhere sends what the stage has brought to where it is kept. */
  moneyDashReward: [
    [{ type: 'input', action: 'lock' }],
    [{ type: 'action', run: { action: 'ShowMoneyDashRewardWindow' } }],
    [{ type: 'wait', time: 1 }],
    [{ type: 'input', action: 'unlock' }],
    [{ type: 'input', action: 'wait' }],
    [{ type: 'ui', action: 'show-ui', targets: ['UI', 'UIWidgets'] }],
    [{ type: 'action', run: { action: 'TakeRewardCards' } }],
    // Whatever could not be shown.
    [{ type: 'ui', action: 'sync-ui' }],
  ],
} satisfies Readonly<Record<string, ScenarioConfig>>;
