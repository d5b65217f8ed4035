/** Browsers ask a server for six files at once. They let further ones wait, and do not tell when their turn comes. */
const AT_ONCE = 6;

let free = AT_ONCE;
const waiting: (() => void)[] = [];

/** Begins a download as soon as the browser can ask for its file at once. */
export async function inTurn<T>(download: () => Promise<T>): Promise<T> {
  if (free > 0) free--;
  else await new Promise<void>((resolve) => waiting.push(resolve));
  try {
    return await download();
  } finally {
    const next = waiting.shift();
    if (next) next();
    else free++;
  }
}
