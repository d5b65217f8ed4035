import type { Services } from '#core/di/Services';
import type { Vec2 } from '#engine/geometry';
import { scenes } from '#engine/scenes/scenes';
import { finger } from '#engine/testing/finger';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { time } from '#system/time';
import { openGame } from './openGame';
import { type Resources, storeWith } from './storeWith';

/** A Thursday with a coin event, which is open to all players from level 5 on. */
const THURSDAY = Date.UTC(2026, 0, 8, 12);

/**
 * Opens the game of a player with only the last task of the day left, completes it, and taps through its story until
 * this window opens. Returns all windows that have opened, each with the position of the map's camera at that time.
 */
export async function endDay(
  { day, ids }: { readonly day: number; readonly ids: readonly number[] },
  resources: Resources,
  lastWindow: string,
): Promise<{ readonly services: Services; readonly shown: ReadonlyMap<string, Vec2> }> {
  time.setNow(THURSDAY);
  const tasks = { base: { day, isStarted: true, ids }, delivery: { id: 1, isStarted: true } };
  // With the plane on the board, the first story that needs a piece has its mark on the map.
  const store = storeWith({ '0:0': 'delivery-1' }, { tasks }, resources);
  const { services } = await openGame(store);
  const { ActionManager, MetaGameManager, WindowManager: windows } = services;
  const shown = new Map<string, Vec2>();
  windows.on(WindowManager.EVENT_SHOW, ({ key }: WindowComponent) => {
    shown.set(key, scenes.current.findComponent(CameraControlComponent)!.position);
  });
  // The house opens with a window, such as that of the daily reward.
  await playUntil(() => windows.getCurrentWindow()?.isShowed);
  await during(windows.closeCurrentWindow());

  const [task] = MetaGameManager.modules.tasks.getTasks();
  void ActionManager.run('ExecuteTask', { task: task! });
  const { tap } = finger();
  for (let second = 0; !shown.has(lastWindow); second++) {
    time.setNow(THURSDAY + 1000 * second);
    await tap({ x: 100, y: 200 });
    await passTime(1);
  }
  return { services, shown };
}
