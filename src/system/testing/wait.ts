/** Options for `vi.waitFor` and `vi.waitUntil`: on a busy machine, a short wait can become a long one. */
export const WAIT = { timeout: 60_000 };
