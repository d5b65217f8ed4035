/** Takes what the game's own code throws inside a hook, listener, schedule, step or click. */
export const errors = {
  report: (error: unknown): void => console.error(error),
};

/** Reports the rejection of a promise that nobody awaits; any other answer is fine. */
export function watch(answer: unknown): void {
  if (answer instanceof Promise) answer.catch(errors.report);
}

/** Calls the game's code: what it throws or rejects is reported, and the caller goes on. */
export function attempt<A extends unknown[]>(fn: (...args: A) => unknown, owner: unknown, ...args: A): void {
  try {
    watch(fn.apply(owner, args));
  } catch (error) {
    errors.report(error);
  }
}
