import { seededRandom, setRandom } from '#system/random';
import { time } from '#system/time';
import { Diary } from './Diary';
import { Player } from './Player';

export interface PlayOptions {
  seed: string;
  days: number;
  /** The hours of the day at which the player comes. */
  hours: readonly number[];
}

const HOUR = 3_600_000;
const FIRST_DAY = Date.UTC(2026, 0, 1);

/** The player comes at breakfast, at lunch, on the way home and at bedtime. */
export const FOUR_VISITS = [8, 12.5, 18, 21.5];
export const EVENINGS = [22];

/** Plays for this many days, without waiting for the clock. The same seed always gives the same game. */
export async function playDays({ seed, days, hours }: PlayOptions): Promise<Diary> {
  const complaints: string[] = [];
  const { error, log } = console;
  console.error = (...reasons: unknown[]) => complaints.push(reasons.map(String).join(' '));
  // The game logs congratulations to the player, which are not needed here.
  console.log = () => {};
  setRandom(seededRandom(seed));
  try {
    const diary = new Diary();
    const player = new Player({ complaints, diary });
    for (let day = 0; day < days; day++)
      for (const hour of hours) {
        time.setNow(FIRST_DAY + (day * 24 + hour) * HOUR);
        diary.begin(day + 1, hour);
        await player.visit();
      }
    return diary;
  } finally {
    Object.assign(console, { error, log });
    setRandom();
    time.setNow(null);
  }
}
