/** For work that nobody waits for: the game goes on when it fails, and the console says so. */
export function inBackground(work: Promise<unknown>): void {
  work.catch((reason: unknown) => console.warn(String(reason)));
}
