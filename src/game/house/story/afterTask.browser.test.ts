import { afterEach, expect, test, vi } from 'vitest';
import { endDay } from '#game/testing/endDay';
import { time } from '#system/time';

afterEach(() => time.setNow(null));

test('a coin event that begins with a new level waits for the end of the story', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const resources = { level: 4, experience: 50, coin: 100 };
  const { shown } = await endDay({ day: 3, ids: [13, 14, 15, 16, 17, 18, 19] }, resources, 'MoneyDash');
  expect([...shown.keys()]).toEqual(['DailyReward', 'LevelUp', 'DayUp', 'MoneyDash']);
});
