import { expect, test } from 'vitest';
import { scenes } from '#engine/scenes/scenes';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { time } from '#system/time';

test('a player who leaves the board just after a coin target gets its reward in the house', async () => {
  // The coin event is active on this Wednesday.
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const progress = {
    moneyDash: { currentState: 'active', states: {} },
    tasks: { base: { day: 2, isStarted: true }, delivery: { id: 1, isStarted: true } },
  };
  const { services } = await openGame(storeWith({}, progress, { level: 5 }));
  const { ActionManager, UserManager, WindowManager: windows } = services;
  await during(ActionManager.run('LoadMergeScene'));
  const { items } = UserManager.getCurrentUser();
  items.charge([items.create({ spec: 'resources', name: 'coin', amount: 50 })], { sourced: 'merge_task' });
  await passTime(1);
  const { events } = scenes.current.findComponent(KeyboardControllerComponent)!;
  events.announce(KeyboardControllerComponent.KEY_EXIT_EVENT);
  const seen: unknown[] = [];
  await playUntil(() => {
    const window = windows.getCurrentWindow();
    if (!window?.isShowed) return false;
    // Others, such as the daily reward, come first.
    seen.push([scenes.current.name, window.key]);
    void windows.close(window);
    return window.key === 'MoneyDashReward';
  });
  expect(seen.at(-1)).toEqual(['Main', 'MoneyDashReward']);
});
