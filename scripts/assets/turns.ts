import { availableParallelism } from 'node:os';

/** Has tasks wait until one of `most` places is free. */
function turns(most: number) {
  let free = most;
  const waiting: (() => void)[] = [];
  return async <T>(task: () => Promise<T>): Promise<T> => {
    if (free > 0) free--;
    else await new Promise<void>((resolve) => waiting.push(resolve));
    try {
      return await task();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free++;
    }
  };
}

/** For whatever keeps a core busy: more of it at once would only take memory. */
export const onFreeCore = turns(availableParallelism());
