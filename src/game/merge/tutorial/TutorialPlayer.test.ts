import { expect, test } from 'vitest';
import { play } from '#board/animations/Animation';
import { TutorialComponent } from '#board/components/TutorialComponent';
import { Tutorial, TutorialStep } from '#board/systems/tutorial-system/Tutorial';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { TestBoard } from '#board/testing/TestBoard';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { waitProducer } from '#framework/scenarios/producers/flow';
import { backdropProducer } from '#framework/scenarios/producers/guidance';
import type { ScenarioConfig } from '#framework/scenarios/Scenario';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { settle } from '#system/testing/settle';
import { dim, undim } from './tutorialActions';
import { TutorialPlayer } from './TutorialPlayer';

async function pass(seconds: number): Promise<void> {
  for (let time = 0; time < seconds - 1e-9; time += 0.1) {
    await engine.step(0.1);
    await settle();
  }
}

/** Opens a tutorial of two steps on a board that can be dimmed. */
function openTutorial() {
  const { world } = new TestBoard();
  const progress = new TutorialComponent();
  world.addComponent('tutorial', progress);
  progress.setTutorial(
    new Tutorial({ key: 'delivery', steps: [new TutorialStep({}), new TutorialStep({})] }),
  );
  const canvas = child(testRoot(), 'Canvas', { width: 100, height: 100 });
  const layer = child(canvas, 'backdrop').addComponent(BackdropController, { target: canvas });
  const backdrop = new BackdropManager();
  backdrop.setController(layer);
  const scenarios = new ScenarioManager({ backdrop: backdropProducer, wait: waitProducer }, backdrop);
  const player = new TutorialPlayer({ world, scenarios });
  const begin = async (...data: ScenarioConfig) => {
    world.setState(TutorialSystem.STATE_START_TUTORIAL_STEP, { type: 'scenario', async: false, data });
    for (const { animation } of player.reactions.start[0]!.build(world).flat()) void play(animation);
    await pass(1);
  };
  return { world, progress, layer, player, begin };
}

test('the board stays dimmed during the animations between two steps, but not after the last one', async () => {
  const { world, progress, layer, player, begin } = openTutorial();
  /** Ends a step. The animations after it take three seconds. */
  const end = async () => {
    progress.currentStepIndex++;
    world.setState(TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP, {
      type: 'scenario',
      async: false,
      data: [[undim]],
    });
    for (const { animation } of player.reactions.complete[0]!.build(world).flat()) void play(animation);
    world.lockInput();
    await pass(3);
    return layer.node.opacity > 0;
  };
  await begin([dim]);
  expect(await end()).toBe(true);
  await begin([dim]);
  world.unlockInput();
  expect(await end()).toBe(false);
});

test('a player who leaves the board leaves all steps that are still playing', async () => {
  const { layer, player, begin } = openTutorial();
  await begin([{ type: 'wait', time: 3 }], [dim]);
  await begin([{ type: 'wait', time: 1 }]);
  player.leave();
  await pass(3);
  expect(layer.node.opacity).toBe(0);
});
