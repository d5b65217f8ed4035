import { test } from 'vitest';

/** The result of a benchmark. */
export interface Figure {
  readonly value: number;
  readonly unit: string;
  /** The value that should not be exceeded. */
  readonly aim?: number;
}

declare module 'vitest' {
  interface TaskMeta {
    figure?: Figure;
  }
}

/** Defines a benchmark, a line of the table that `npm run bench` prints. */
export function figure(
  name: string,
  terms: Omit<Figure, 'value'>,
  measure: () => number | Promise<number>,
): void {
  test(name, { timeout: 120_000 }, async ({ task }) => {
    task.meta.figure = { value: await measure(), ...terms };
  });
}

/** Milliseconds for each round, long enough for the low resolution of browser clocks. */
const ROUND = 5;
const ROUNDS = 51;
/** Rounds that do not count, since the JavaScript engine still optimises the code. */
const WARM_UP = 15;

/**
 * The microseconds that a call of `work` takes in the fastest tenth of the rounds: other programs on the machine only
 * make it slower. If `work` returns a promise, it ends when that resolves.
 */
export async function timeOf(work: () => unknown): Promise<number> {
  const times = (await compare([work])).map(([time]) => time!);
  return quantile(0.1, times);
}

/**
 * The time for a call of `ours` divided by that for one of `theirs`. They run alternately, and the median of all rounds
 * counts, so that other programs slow both alike. `tidy` is called after each of them and not measured.
 */
export async function ratioOf(
  ours: () => unknown,
  theirs: () => unknown,
  tidy?: () => void,
): Promise<number> {
  const ratios = (await compare([ours, theirs], tidy)).map(([our, their]) => our! / their!);
  return quantile(0.5, ratios);
}

/** The microseconds for a call of each function, round by round. */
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
    // Lets other tasks run between the rounds, not within them.
    await new Promise((resolve) => setTimeout(resolve));
  }
  return rounds.slice(WARM_UP);
}

/** The value below which this share of all values lies. */
function quantile(part: number, values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(part * values.length)]!;
}
