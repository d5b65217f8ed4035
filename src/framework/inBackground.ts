/** For promises that nobody awaits: logs an error, and the game goes on. */
export function inBackground(work: Promise<unknown>): void {
  work.catch((reason: unknown) => console.warn(String(reason)));
}
