import type { StepBuilder } from './StoryContext';
import { backToStory } from './storyScenarios';

/** Functions that tell whether there is something to celebrate. */
export interface Celebrations {
  levelUp(): boolean;
  dayReward(): boolean;
  moneyDashReward(): boolean;
}

/** Steps that celebrate what is due when their page is made ready, and otherwise do nothing. */
export const celebrationSteps = (due: Celebrations) => {
  const celebrate =
    (scenario: keyof Celebrations): StepBuilder =>
    () =>
      due[scenario]() ? [[{ type: 'scenario', action: 'run', scenario }], ...backToStory] : [];
  return {
    levelUp: celebrate('levelUp'),
    dayReward: celebrate('dayReward'),
    moneyDashReward: celebrate('moneyDashReward'),
  };
};
