import type { ReadyAction } from '#framework/actions/ActionNames';
import type { ScenarioConfig } from '#framework/scenarios/Scenario';

/** Seconds that belong to the celebration: whoever taps on from the talk before it would not see it. */
const PAUSE = 1;

/** A tap anywhere sends what the window shows to the counters, which stay in sight. */
const celebrate = (window: ReadyAction): ScenarioConfig => [
  [{ type: 'action', run: { action: window } }],
  [{ type: 'wait', time: PAUSE }],
  [{ type: 'input', action: 'wait' }],
  [{ type: 'ui', action: 'show-ui', targets: ['UI', 'UIWidgets'] }],
  [{ type: 'action', run: { action: 'TakeRewardCards' } }],
];

/** After a celebration in the middle of the story. */
export const backToStory: ScenarioConfig = [
  [{ type: 'ui', action: 'hide-ui', targets: ['UI', 'UIWidgets'], sync: false }],
];

const run = (action: ReadyAction): ScenarioConfig => [[{ type: 'action', run: { action } }]];

/** What the house plays by name, beside the pages of the story. */
export const storyScenarios = {
  levelUp: celebrate('ShowLevelUpWindow'),
  dayReward: celebrate('ShowDayUpWindow'),
  hideUI: [[{ type: 'ui', action: 'hide-ui' }]],
  showUI: [[{ type: 'ui', action: 'show-ui' }], [{ type: 'ui', action: 'sync-ui' }]],
  startScene: run('CheckIntroOrWelcome'),
  welcome: run('Welcome'),
  showIntro: run('ShowIntro'),
} satisfies Readonly<Record<string, ScenarioConfig>>;
