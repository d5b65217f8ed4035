import { afterEach, expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';
import { child, testRoot } from '#engine/testing/world';
import { playerItems } from '#framework/testing/playerItems';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { WindowFactory } from '#framework/ui/windows/WindowFactory';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { AudioPresenter } from '#game/player/sounds/AudioPresenter';
import { interfaceSounds, itemSounds } from '#game/player/sounds/interfaceSounds';
import { EventComponent } from '../buttons/EventComponent';
import { WindowEventEmitter } from '../windows/WindowEventEmitter';
import { UIPresenter } from './UIPresenter';

afterEach(() => vi.useRealTimers());

test('the more coins arrive at a counter, the longer it rings; crystals make a sound when they are spent', async () => {
  vi.useFakeTimers();
  const items = playerItems({ spec: 'resources', name: 'crystal', amount: 20 });
  const crystals = items.get('resources', 'crystal') as CountableUserItem;
  const userItems = new UserItemPresenter(() => []);
  const windowManager = new WindowManager(new WindowFactory({ windows: {} }));
  const windowEvents = new WindowEventEmitter(windowManager);
  const heard: string[] = [];
  const since = Date.now();
  const playSound = (name: string) => void heard.push(`${name} ${Date.now() - since}`);
  // The player enters this scene for the third time.
  for (let visit = 1; visit <= 3; visit++) {
    const presenters = [
      new AudioPresenter({ playSound, events: interfaceSounds({ windowManager, windowEvents, userItems }) }),
      new AudioPresenter({ playSound, events: itemSounds(items) }),
    ];
    for (const presenter of presenters) await presenter.init();
    if (visit < 3) for (const presenter of presenters) presenter.release();
  }
  await userItems.add({ spec: 'resources', name: 'coin', amount: 6 });
  vi.advanceTimersByTime(1000);
  crystals.amount -= 5;
  crystals.amount += 1;
  const button = scenes.current.addComponent(EventComponent, { sender: 'level' });
  for (const sender of ['level', 'complete_task', 'product'] as const) {
    button.sender = sender;
    button.trigger();
  }
  const rings = ['coinConsume 0', 'coinConsume 100', 'coinConsume 200'];
  expect(heard).toEqual([...rings, 'rubyBuy 1000', 'buttonClick 1000', 'buttonClick 1000']);
});

function createLayer() {
  const node = child(testRoot(), 'widgets');
  const element = node.addComponent(UIAnimationComponent, { type: 'fadeOut' });
  const controller = node.addComponent(UIController, { uiElements: [element] });
  return { node, layer: new UIPresenter(new ValueGetter(controller)) };
}

test('a layer that is shown again while it disappears can be hidden again', async () => {
  const { node, layer } = createLayer();
  const pass = async () => {
    for (let i = 0; i < 20; i++) await engine.step(0.1);
  };
  void layer.hide(0.3);
  await engine.step(0.1);
  void layer.show(0.3);
  await pass();
  expect(node.opacity).toBe(255);
  void layer.hide(0.3);
  await pass();
  expect(node.opacity).toBe(0);
});

test('a layer that was hidden twice appears after it was shown twice', async () => {
  const { node, layer } = createLayer();
  await layer.init({ visible: false });
  await layer.init({ visible: true });
  const seen: number[] = [];
  for (const change of ['hide', 'hide', 'show', 'show', 'show'] as const) {
    await layer[change](0);
    await engine.step(0);
    seen.push(node.opacity);
  }
  expect(seen).toEqual([0, 0, 0, 255, 255]);
});
