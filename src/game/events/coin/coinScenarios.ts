import type { ScenarioConfig } from '#framework/scenarios/Scenario';

/** The scenarios of the coin event, by name. */
export const coinScenarios = {
  /** The window itself shows a hand at the button to touch. */
  moneyDashTutorial: [[{ type: 'action', run: { action: 'ShowMoneyDashStartWindow' } }]],
  /** After a tap anywhere, the rewards fly to their counters. */
  moneyDashReward: [
    [{ type: 'input', action: 'lock' }],
    // The coins that have won it fly first.
    [{ type: 'wait', time: 1.5 }],
    [{ type: 'action', run: { action: 'ShowMoneyDashRewardWindow' } }],
    [{ type: 'wait', time: 1 }],
    [{ type: 'input', action: 'unlock' }],
    [{ type: 'input', action: 'wait' }],
    [{ type: 'ui', action: 'show-ui', targets: ['UI', 'UIWidgets'] }],
    [{ type: 'action', run: { action: 'TakeRewardCards' } }],
    // Some rewards may have had no counter to fly to. Now all counters are up to date.
    [{ type: 'ui', action: 'sync-ui' }],
  ],
} satisfies Readonly<Record<string, ScenarioConfig>>;
