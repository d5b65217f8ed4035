import { expect, test } from 'vitest';
import { toScreen } from '#engine/drawing/stage';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime } from '#engine/testing/passTime';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';

test('taps that go on after the shop has closed do not open it again, in the house and on the board', async () => {
  const tasks = { base: { day: 2, isStarted: true, ids: [] }, delivery: { id: 1, isStarted: true } };
  const { services } = await openGame(storeWith({}, { tasks }));
  const { ActionManager: actions, WindowManager: windows } = services;
  const { tap } = finger();
  const closeByTaps = async () => {
    await passTime(3);
    await during(actions.run('DoShowInGameTabsShopWindow'));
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
  await closeByTaps();
  await during(actions.run('LoadMergeScene'));
  await closeByTaps();
});
