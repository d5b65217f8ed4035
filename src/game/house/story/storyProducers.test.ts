import { child, near, testRoot } from '#engine/testing/world';
import { expect, test } from 'vitest';
import { fromScreen } from '#engine/drawing/stage';
import { screen } from '#engine/screen';
import type { StepOf } from '#framework/scenarios/Scenario';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { storyProducers } from './storyProducers';

test('a node moves to its goal, or as far as brings the goal to the middle of the screen', async () => {
  const root = testRoot();
  const goal = child(root, 'goal', { x: 70, y: 40 });
  const { moveTo } = storyProducers({
    // Whoever has no goal of their own goes to the point of their name.
    targetResolver: new TargetResolver([
      (target) => (typeof target === 'object' && 'pointTarget' in target ? [goal] : null),
    ]),
    mapManager: { change: async () => {} },
    getRewards: () => null,
    playSound: () => {},
  });
  const move = async (step: Omit<StepOf<'moveTo'>, 'type' | 'target'>) => {
    const target = child(root, 'map', { x: 10, y: 10 });
    await new ScenarioManager({ moveTo }, new BackdropManager()).play([
      [{ type: 'moveTo', target, ...step }],
    ]);
    return target.position;
  };
  expect(await move({})).toEqual({ x: 70, y: 40 });
  expect(await move({ offset: { y: 5 } })).toEqual({ x: 70, y: 45 });
  const { width, height } = screen.visible;
  const middle = fromScreen(root, { x: width / 2, y: height / 2 });
  expect(await move({ centering: true })).toEqual(near({ x: middle.x - 60, y: middle.y - 30 }));
});
