import { expect, test } from 'vitest';
import { play } from '#board/animations/Animation';
import { TutorialComponent } from '#board/components/TutorialComponent';
import { Tutorial, TutorialStep } from '#board/systems/tutorial-system/Tutorial';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { TestBoard } from '#board/testing/TestBoard';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { backdropProducer } from '#framework/scenarios/producers/guidance';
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

test('the board stays dimmed during the animations between two steps, but not after the last one', async () => {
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
  const scenarios = new ScenarioManager({ backdrop: backdropProducer }, backdrop);
  const { reactions } = new TutorialPlayer({ world, scenarios });

  const begin = async () => {
    world.setState(TutorialSystem.STATE_START_TUTORIAL_STEP, {
      type: 'scenario',
      async: false,
      data: [[dim]],
    });
    for (const { animation } of reactions.start[0]!.build(world).flat()) void play(animation);
    await pass(1);
  };
  /** Ends a step. The animations after it take three seconds. */
  const end = async () => {
    progress.currentStepIndex++;
    world.setState(TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP, {
      type: 'scenario',
      async: false,
      data: [[undim]],
    });
    for (const { animation } of reactions.complete[0]!.build(world).flat()) void play(animation);
    world.lockInput();
    await pass(3);
    return layer.node.opacity > 0;
  };
  await begin();
  expect(await end()).toBe(true);
  await begin();
  world.unlockInput();
  expect(await end()).toBe(false);
});
