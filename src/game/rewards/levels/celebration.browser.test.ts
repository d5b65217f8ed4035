import { expect, test } from 'vitest';
import { during, playUntil } from '#engine/testing/passTime';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';

test('the celebration of a day without rewards ends like any other', async () => {
  const { ActionManager, WindowManager } = (await openGame(storeWith({}))).services;
  await during(ActionManager.run('ShowDayUpWindow'));
  await playUntil(() => WindowManager.getCurrentWindow()?.isShowed);
  expect(WindowManager.getCurrentWindow()?.key).toBe('DayUp');
  await during(ActionManager.run('TakeRewardCards'));
  expect(WindowManager.getCurrentWindow()?.key).toBeUndefined();
});
