import { afterEach, expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { fromScreen } from '#engine/drawing/stage';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { screen } from '#engine/screen';
import { child, near, testRoot } from '#engine/testing/world';
import { PresenterManager } from '#framework/presenters/PresenterManager';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import type { StepOf } from '#framework/scenarios/Scenario';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { UIController } from '#framework/ui/UIController';
import { UIPresenter } from '#game/kit/presenters/UIPresenter';
import { CinemaPresenter } from '#game/people/dialogs/CinemaPresenter';
import { IllustrationPresenter } from '#game/people/dialogs/IllustrationPresenter';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { ObjectPresenter } from '../presenters/ObjectPresenter';
import { storyProducers } from './storyProducers';

afterEach(() => time.setNow(null));

const open = (targetResolver = new TargetResolver()) =>
  storyProducers({
    targetResolver,
    mapManager: { change: async () => {} },
    flyingRewards: { hold() {}, async pay() {} },
    playSound: () => {},
  });

async function openHouse(presenters: PresenterTable): Promise<void> {
  class House extends PresenterSceneComponent {
    protected readonly presenterManager = new PresenterManager({ presenters });
  }
  defineScene('House', () => tree('', {}, tree('Canvas'), has(House)));
  await scenes.load('House');
}

test('a node moves to its goal, or until the goal is in the middle of the screen', async () => {
  const root = testRoot();
  // Without a goal, the node moves to the point with its own name. Several points can have the same one.
  const points = [70, 90].map((x) => child(root, 'point', { x, y: 40 }));
  const mapManager = { getPoints: () => [], getNodes: () => points };
  const MapObject = new ObjectPresenter({
    parent: root,
    mapManager,
    objects: { getObjects: () => ({}) },
    create: (key) => child(root, key),
    load: async () => {},
    findTarget: (target) => (typeof target === 'object' && 'pointTarget' in target ? points.slice(0, 1) : []),
  });
  await openHouse({ MapObject });
  const { moveTo } = open();
  const move = async (step: Omit<StepOf<'moveTo'>, 'type' | 'target'>) => {
    const target = child(root, 'map', { x: 10, y: 10 });
    await new ScenarioManager({ moveTo }, new BackdropManager()).play([
      [{ type: 'moveTo', target, ...step }],
    ]);
    return target.position;
  };
  expect(await move({})).toEqual({ x: 70, y: 40 });
  expect(await move({ to: { path: 'gate', target: 'mirta' }, offset: { y: 5 } })).toEqual({ x: 70, y: 45 });
  const { width, height } = screen.visible;
  const middle = fromScreen(root, { x: width / 2, y: height / 2 });
  expect(await move({ centering: true })).toEqual(near({ x: middle.x - 60, y: middle.y - 30 }));
});

/** Plays a step in a house with these presenters. Returns whether the story goes on without the player. */
async function goesOn(presenters: PresenterTable, step: StepOf<'cinema' | 'picture'>): Promise<boolean> {
  await openHouse(presenters);
  const { cinema, picture } = open();
  const scenarios = new ScenarioManager({ cinema, picture }, new BackdropManager());
  const playing = scenarios.play([[step]]).then(() => true);
  await settle();
  time.setNow(time.now() + 5000);
  return Promise.race([playing, settle().then(() => false)]);
}

test('the story begins while its bars appear, and continues only after they have disappeared', async () => {
  const Cinema = new CinemaPresenter(child(null, 'bars'));
  const moving = new Promise<void>(() => {});
  vi.spyOn(Cinema, 'show').mockReturnValue(moving);
  vi.spyOn(Cinema, 'hide').mockReturnValue(moving);
  expect(await goesOn({ Cinema }, { type: 'cinema', action: 'show-cinema' })).toBe(true);
  expect(await goesOn({ Cinema }, { type: 'cinema', action: 'hide-cinema' })).toBe(false);
});

/** A presenter of pictures that come as `load` says. */
function illustrations(load: (name: string) => Promise<object>): IllustrationPresenter {
  const place = new ValueGetter(child(null, 'place'));
  const pictures = { create: () => child(null, 'picture') };
  return new IllustrationPresenter({ pictures, load, places: { illustrationMode: place, chatMode: place } });
}

test.each([
  ['waits for a tap on its picture', Promise.resolve({}), false],
  ['goes on without a picture that does not come', new Promise<object>(() => {}), true],
])('the story %s', async (_, loading, expected) => {
  const Illustration = illustrations(() => loading);
  const options = ['illustrationMode', 'waitInput'];
  expect(
    await goesOn({ Illustration }, { type: 'picture', action: 'show-picture', target: 'sea', options }),
  ).toBe(expected);
});

test('a picture of the story is loaded while the steps before it play', async () => {
  const load = vi.fn(async () => ({}));
  await openHouse({ Illustration: illustrations(load) });
  const scenarios = new ScenarioManager({ picture: open().picture }, new BackdropManager());
  scenarios.createScenario([[{ type: 'picture', action: 'show-picture', target: 'sea' }]]);
  expect(load).toHaveBeenCalledWith('sea');
});

test('a story that hides the interface twice needs to show it only once, and does not end without it', async () => {
  const UI = new UIPresenter(new ValueGetter(new UIController()));
  await openHouse({ UI });
  const scenarios = new ScenarioManager({ ui: open().ui }, new BackdropManager());
  const story = scenarios.createRun();
  const play = (...actions: StepOf<'ui'>['action'][]) =>
    scenarios.createScenario([actions.map((action) => ({ type: 'ui', action }))], story).run();
  await play('hide-ui', 'hide-ui');
  expect(UI.isHidden).toBe(true);
  await play('show-ui');
  expect(UI.isHidden).toBe(false);
  await play('hide-ui');
  story.stop();
  expect(UI.isHidden).toBe(false);
});
