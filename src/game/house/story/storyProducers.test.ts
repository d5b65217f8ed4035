import { expect, test, vi } from 'vitest';
import { fromScreen } from '#engine/drawing/stage';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { screen } from '#engine/screen';
import { child, near, testRoot } from '#engine/testing/world';
import { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import type { StepOf } from '#framework/scenarios/Scenario';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { CinemaPresenter } from '#game/people/dialogs/CinemaPresenter';
import { settle } from '#system/testing/settle';
import { storyProducers } from './storyProducers';

const open = (targetResolver = new TargetResolver()) =>
  storyProducers({
    targetResolver,
    mapManager: { change: async () => {} },
    getRewards: () => null,
    playSound: () => {},
  });

test('a node moves to the middle of its goals, or until that is in the middle of the screen', async () => {
  const root = testRoot();
  const goals = [60, 80].map((x) => child(root, 'goal', { x, y: 40 }));
  // Without a goal, the node moves to the point with its own name.
  const { moveTo } = open(
    new TargetResolver([(target) => (typeof target === 'object' && 'pointTarget' in target ? goals : null)]),
  );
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

test('the story begins while its bars appear, and continues only after they have disappeared', async () => {
  const bars = new CinemaPresenter(child(null, 'bars'));
  const moving = new Promise<void>(() => {});
  vi.spyOn(bars, 'show').mockReturnValue(moving);
  vi.spyOn(bars, 'hide').mockReturnValue(moving);
  class House extends PresenterSceneComponent {
    protected readonly presenterManager = new PresenterManager({ presenters: { Cinema: bars } });
  }
  defineScene('House', () => tree('', {}, has(House)));
  await scenes.load('House');
  const scenarios = new ScenarioManager({ cinema: open().cinema }, new BackdropManager());
  const isOver = (action: 'show-cinema' | 'hide-cinema') =>
    Promise.race([
      scenarios.play([[{ type: 'cinema', action }]]).then(() => true),
      settle().then(() => false),
    ]);
  expect([await isOver('show-cinema'), await isOver('hide-cinema')]).toEqual([true, false]);
});
