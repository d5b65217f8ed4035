import type { ReadyAction } from '#framework/actions/ActionNames';
import type { ScenarioConfig } from '#framework/scenarios/Scenario';

/**
 * Seconds during which taps are ignored. Otherwise a player who taps quickly through the talk would miss the
 * celebration.
 */
const PAUSE = 1;

/** Shows a window with rewards. After a tap anywhere, the rewards fly to the counters, which stay visible. */
const celebrate = (window: ReadyAction): ScenarioConfig => [
  [{ type: 'action', run: { action: window } }],
  [{ type: 'wait', time: PAUSE }],
  [{ type: 'input', action: 'wait' }],
  [{ type: 'ui', action: 'show-ui', targets: ['UI', 'UIWidgets'] }],
  [{ type: 'action', run: { action: 'TakeRewardCards' } }],
];

/** Hides the counters again when the story continues after a celebration. */
export const backToStory: ScenarioConfig = [
  [{ type: 'ui', action: 'hide-ui', targets: ['UI', 'UIWidgets'], sync: false }],
];

const run = (action: ReadyAction): ScenarioConfig => [[{ type: 'action', run: { action } }]];

/** The scenarios that the house plays by name, apart from the pages of the story. */
export const storyScenarios = {
  levelUp: celebrate('ShowLevelUpWindow'),
  dayReward: celebrate('ShowDayUpWindow'),
  hideUI: [[{ type: 'ui', action: 'hide-ui' }]],
  showUI: [[{ type: 'ui', action: 'show-ui' }], [{ type: 'ui', action: 'sync-ui' }]],
  startScene: run('CheckIntroOrWelcome'),
  welcome: run('Welcome'),
  showIntro: run('ShowIntro'),
} satisfies Readonly<Record<string, ScenarioConfig>>;
