import { afterEach, expect, test, vi } from 'vitest';
import { finger } from '#engine/testing/finger';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { time } from '#system/time';

/** A Thursday, on which the race is on for everybody who has reached level 5. */
const THURSDAY = Date.UTC(2026, 0, 8, 12);

afterEach(() => time.setNow(null));

test('the race for coins, which a new level opens, begins when the story of the task is over', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  time.setNow(THURSDAY);
  // The task that is left ends the day, and brings the level.
  const base = { day: 3, isStarted: true, ids: [13, 14, 15, 16, 17, 18, 19] };
  const tasks = { base, delivery: { id: 1, isStarted: true } };
  const store = storeWith({}, { tasks }, { level: 4, experience: 50, coin: 100 });
  const { ActionManager, MetaGameManager, WindowManager: windows } = (await openGame(store)).services;
  const shown: string[] = [];
  windows.on(WindowManager.EVENT_SHOW, ({ key }: WindowComponent) => void shown.push(key));
  // The daily reward waits at home.
  await playUntil(() => windows.getCurrentWindow()?.isShowed);
  await during(windows.closeCurrentWindow());

  const [task] = MetaGameManager.modules.tasks.getTasks();
  void ActionManager.run('ExecuteTask', { task: task! });
  const { tap } = finger();
  for (let second = 0; !shown.includes('MoneyDash'); second++) {
    time.setNow(THURSDAY + 1000 * second);
    await tap({ x: 100, y: 200 });
    await passTime(1);
  }
  expect(shown).toEqual(['DailyReward', 'LevelUp', 'DayUp', 'MoneyDash']);
});
