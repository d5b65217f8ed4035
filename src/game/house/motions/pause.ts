import { frames } from '#engine/frames';

/** Resolves after so many seconds of play, whatever becomes of the node that is waited for. */
export const pause = (seconds: number): Promise<void> =>
  new Promise((resolve) => void frames.after(seconds, resolve));
