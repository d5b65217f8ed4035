import { test } from 'vitest';

/** What a bench has found out. */
export interface Figure {
  readonly value: number;
  readonly unit: string;
  /** The value should not be above it. */
  readonly aim?: number;
}

declare module 'vitest' {
  interface TaskMeta {
    figure?: Figure;
  }
}

/** Enters a line into the table that `npm run bench` prints. */
export function figure(
  name: string,
  terms: Omit<Figure, 'value'>,
  measure: () => number | Promise<number>,
): void {
  test(name, { timeout: 120_000 }, async ({ task }) => {
    task.meta.figure = { value: await measure(), ...terms };
  });
}

/** The milliseconds of a round: long enough for the clocks of browsers, which are kept coarse. */
const ROUND = 5;
const ROUNDS = 51;
/** Until then the compiler does its work. */
const WARM_UP = 15;

/**
 * The microseconds that a call of `work` takes in the better rounds: others on the machine only ever add to it.
 * Work that answers a promise is done when that is kept.
 */
export async function timeOf(work: () => unknown): Promise<number> {
  const times = (await compare([work])).map(([time]) => time!);
  return quantile(0.1, times);
}

/**
 * How many times as long a call of `ours` takes as one of `theirs`. They work in turns, and the median of all rounds
 * counts, so that a busy machine slows both. `tidy` is called after every turn, off the clock.
 */
export async function ratioOf(
  ours: () => unknown,
  theirs: () => unknown,
  tidy?: () => void,
): Promise<number> {
  const ratios = (await compare([ours, theirs], tidy)).map(([our, their]) => our! / their!);
  return quantile(0.5, ratios);
}

/** The microseconds that each takes, round by round. */
async function compare(works: readonly (() => unknown)[], tidy?: () => void): Promise<number[][]> {
  const rounds: number[][] = [];
  const calls = works.map(() => 1);
  while (rounds.length < WARM_UP + ROUNDS) {
    const times: number[] = [];
    for (const [i, work] of works.entries()) {
      const start = performance.now();
      for (let call = 0; call < calls[i]!; call++) {
        const done = work();
        if (done instanceof Promise) await done;
      }
      times.push(performance.now() - start);
      tidy?.();
    }
    rounds.push(times.map((time, i) => (time / calls[i]!) * 1000));
    if (rounds.length < WARM_UP)
      times.forEach((time, i) => (calls[i] = Math.ceil((calls[i]! * ROUND) / Math.max(time, ROUND / 10))));
    // The machine's other work gets its turn between the rounds, not within them.
    await new Promise((resolve) => setTimeout(resolve));
  }
  return rounds.slice(WARM_UP);
}

/** The value that this part of all lies below. */
function quantile(part: number, values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(part * values.length)]!;
}
