/** For `vi.waitFor` and `vi.waitUntil`: what takes a moment can take many where much else runs. */
export const WAIT = { timeout: 60_000 };
