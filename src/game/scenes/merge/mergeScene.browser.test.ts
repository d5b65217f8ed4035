import './mergeScene';
import { expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { bundles } from '#engine/assets/bundles';
import { engine } from '#engine/engine';
import { definePrefab } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { tree } from '#engine/scenes/tree';
import { playerWith } from '#framework/testing/playerItems';
import { textServices } from '#game/app/services/textServices';
import { windowServices } from '#game/app/services/windowServices';
import { time } from '#system/time';

test('the scene has all the nodes that it names', async () => {
  const warn = vi.spyOn(console, 'warn');
  Inject.setRegistry(
    new DIInjectRegistry(
      new DI({
        ...textServices,
        ...windowServices,
        UserManager: one(() => playerWith()),
        ShopAvailableCondition: one(() => ({ check: () => true })),
        IndicatorStrategies: one(() => ({ tasks: () => ({ init() {} }) })),
      }),
    ),
  );
  // The clock stands still: on a slow machine, the typeface comes later than the game waits for it.
  time.setNow(time.now());
  engine.manual = true;
  await engine.open(document.body);
  await scenes.preload('Merge');
  await scenes.load('Merge');
  await engine.step(0.1);
  expect(warn.mock.calls).toEqual([]);
});

test('what the prefab of an item uses is loaded with the scene', async () => {
  definePrefab('merge/prefabs/items/lamp', () => tree('lamp'), ['logo']);
  await scenes.preload('Merge');
  expect(bundles.get('logo')).not.toBeNull();
});
