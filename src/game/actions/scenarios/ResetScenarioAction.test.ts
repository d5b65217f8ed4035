import '#engine/testing/world';
import { expect, test, vi } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { TaskScenarioPresenter } from '#game/house/presenters/TaskScenarioPresenter';
import { ResetScenarioAction } from './ResetScenarioAction';

const events = new EventEmitter();
const backdrop = new BackdropManager();
const scenarios = new ScenarioManager({}, backdrop);
const takeRewards = vi.fn();
const welcome = vi.fn();

class House extends PresenterSceneComponent {
  protected readonly presenterManager = new PresenterManager({
    presenters: {
      TaskScenario: new TaskScenarioPresenter({
        events,
        createRun: () => scenarios.createRun(),
        createWelcome: () => [['welcome', welcome]],
        createNews: () => [],
        createScenario: () => [
          ['celebration', () => new Promise(() => {})],
          ['rewards', takeRewards],
        ],
      }),
    },
  });
}

test('the story does not go on behind the window that ends the game', async () => {
  defineScene('House', () =>
    tree('', {}, tree('Canvas', {}, has(House), tree('dim', {}, has(BackdropController)))),
  );
  await scenes.load('House');
  backdrop.setController(scenes.current.need(BackdropController));
  const house = scenes.current.findComponent(House)!;
  await house.init({ presenters: { TaskScenario: { isWelcome: false } } });
  const completed = events.emit(TaskMetaModule.EVENT_COMPLETE_TASK, {});
  await new ResetScenarioAction({ getScenarioManager: () => scenarios }).run();
  await completed;
  expect([takeRewards.mock.calls.length, backdrop.isEnabled]).toEqual([0, false]);
  // The scene may finish opening after the reset. Even then, the story must not begin.
  await house.init();
  expect(welcome).not.toHaveBeenCalled();
});
