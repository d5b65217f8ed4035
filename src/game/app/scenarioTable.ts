import type { NamedScenarios } from '#framework/meta-game/scenario/ScenarioMetaModule';
import { coinScenarios } from '#game/events/coin/coinScenarios';
import { storyScenarios } from '#game/house/story/storyScenarios';
import { hintScenarios } from '#game/merge/hintScenarios';

/** All scenarios that can be played by name. */
export const scenarioTable = {
  ...storyScenarios,
  ...hintScenarios,
  ...coinScenarios,
} satisfies NamedScenarios;
