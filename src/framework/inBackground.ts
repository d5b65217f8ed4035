/** Does not wait for a promise. If it rejects, the error is logged. */
export function inBackground(work: Promise<unknown>): void {
  work.catch((reason: unknown) => console.warn(String(reason)));
}
