import { afterEach, expect, test, vi } from 'vitest';
import { during } from '#engine/testing/passTime';
import { endDay } from '#game/testing/endDay';
import { time } from '#system/time';

afterEach(() => time.setNow(null));

test('the camera stays at the feast that ends the story, even if the task of the kennel is still open', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const ids = Array.from({ length: 14 }, (_, i) => 335 + i);
  const { services, shown } = await endDay({ day: 38, ids }, { level: 30, coin: 5000 }, 'ToBeContinued');
  expect(services.MetaGameManager.modules.object.getObject('camera')?.point?.path).toBe('feast_tables');
  expect(shown.get('ToBeContinued')).toEqual(shown.get('DayUp'));
  // What is asked after each day comes when the player has seen the end.
  const run = vi.spyOn(services.ActionManager, 'run');
  await during(services.WindowManager.closeCurrentWindow());
  expect(run).toHaveBeenCalledWith('CompleteDay');
});
