/** Receives errors thrown by the game's hooks, listeners, schedules, steps and clicks. */
export const errors = {
  report: (error: unknown): void => console.error(error),
};

/** If a return value is a promise that nobody awaits, reports its rejection. */
export function watch(answer: unknown): void {
  if (answer instanceof Promise) answer.catch(errors.report);
}

/** Calls a function and reports what it throws or rejects with, so that the caller can go on. */
export function attempt<A extends unknown[]>(fn: (...args: A) => unknown, owner: unknown, ...args: A): void {
  try {
    watch(fn.apply(owner, args));
  } catch (error) {
    errors.report(error);
  }
}
