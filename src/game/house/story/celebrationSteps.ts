import type { StepBuilder } from './StoryContext';
import { backToStory } from './storyScenarios';

/** Functions that return whether there is something to celebrate. */
export interface Celebrations {
  levelUp(): boolean;
  dayReward(): boolean;
  moneyDashReward(): boolean;
}

/** Steps that celebrate a level, a day or a reward. They do nothing if there was none when their page was prepared. */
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
