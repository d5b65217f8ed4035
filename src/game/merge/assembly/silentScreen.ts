import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { withoutScreen } from '../tutorial/createTutorialConditions';
import { EntityChanges } from '../tutorial/EntityChanges';
import { MergeTutorialConfig } from '../tutorial/MergeTutorialConfig';
import { SilentScenarioBuilder } from '../tutorial/SilentScenarioBuilder';
import type { BoardParts, BoardScreen } from './BoardSurroundings';

/** Applies the changes that tutorial steps make on the board, without showing the steps. */
export function silentTutorials(board: BoardParts): ReactionTable[number] {
  const { world, componentFactory, EntityFinder: entityFinder } = board;
  const entityChanges = new EntityChanges({ world, componentFactory, entityFinder });
  const builder = new SilentScenarioBuilder({ world, entityChanges });
  return [
    reaction(TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP, builder),
    reaction(TutorialSystem.STATE_START_TUTORIAL_STEP, builder),
  ];
}

/** Replaces the screen in tests and simulations. It draws nothing and accepts every touch. */
export const silentScreen = (board: BoardParts): BoardScreen => ({
  Renderers: [],
  Reactions: [silentTutorials(board)],
  BackdropEntityValidator: { validate: () => true },
  NoCurrentWindow: { check: () => true },
  Tutorials: MergeTutorialConfig,
  ScreenConditions: withoutScreen,
});
