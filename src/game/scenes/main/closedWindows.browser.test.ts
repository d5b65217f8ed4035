import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { toScreen } from '#engine/drawing/stage';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime } from '#engine/testing/passTime';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';

test('taps that go on after a window has closed open nothing below its cross, in the house and on the board', async () => {
  await page.viewport(360, 640);
  document.body.style.cssText = 'margin: 0; height: 640px';
  const tasks = { base: { day: 4, isStarted: true, ids: [] }, delivery: { id: 1, isStarted: true } };
  const { services } = await openGame(storeWith({}, { tasks }));
  const { ActionManager: actions, WindowManager: windows } = services;
  const { tap } = finger();
  const closeByTaps = async (open: () => Promise<unknown>) => {
    await passTime(3);
    void open();
    await passTime(3);
    const pixels = document.body.clientWidth / screen.visible.width;
    const { x, y } = toScreen(windows.getCurrentWindow()!.buttonClose!);
    for (let taps = 0; taps < 3; taps++) {
      // The lower part of the cross is above a counter.
      await tap({ x: x * pixels, y: y * pixels - 14 });
      await passTime(0.4);
      expect(windows.getCurrentWindow()?.key).toBeUndefined();
    }
  };
  const openShop = () => actions.run('DoShowInGameTabsShopWindow');
  await closeByTaps(openShop);
  // Below these crosses are a mark on the map, and the settings.
  await closeByTaps(() => actions.run('ShowCoinShortageWindow'));
  await closeByTaps(() => actions.run('ShowEnergyShopWindow'));
  await during(actions.run('LoadMergeScene'));
  await closeByTaps(openShop);
});
