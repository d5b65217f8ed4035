import { time } from '#system/time';
import { Shared } from './Shared';

/** The address of the files that the asset workshop makes. */
export const ROOT = '/assets/';

/** Milliseconds before each new try. */
const WAITS = [500, 1000, 2000];

/** Tries again a few times before it rejects: phones lose their network for moments. */
export async function persist<T>(run: () => Promise<T>): Promise<T> {
  for (const wait of WAITS)
    try {
      return await run();
    } catch {
      await new Promise<void>((resolve) => time.timeout(resolve, wait));
    }
  return run();
}

/**
 * Milliseconds without a sign of it until a file counts as lost: phones that change their network leave some requests
 * without any answer, or with half of one.
 */
const PATIENCE = 15_000;

/** Fetches a file and reads its body, however long that takes, as long as more of it comes. */
export async function download<T>(file: string, read: (response: Response) => Promise<T>): Promise<T> {
  const lost = new AbortController();
  const wait = () => time.timeout(() => lost.abort(), PATIENCE);
  let limit = wait();
  const goOn = () => {
    time.cancel(limit);
    limit = wait();
  };
  try {
    const response = await fetch(ROOT + file, { signal: lost.signal });
    if (!response.ok) throw new Error(`Answer ${response.status} for ${file}`);
    const watched = new TransformStream<Uint8Array, Uint8Array>({
      transform(part, body) {
        goOn();
        body.enqueue(part);
      },
    });
    return await read(new Response(response.body?.pipeThrough(watched), response));
  } finally {
    time.cancel(limit);
  }
}

export const downloadJson = (file: string): Promise<unknown> =>
  persist(() => download(file, (response) => response.json()));

const joined = new Shared<Readonly<Record<string, unknown>>>();

/** One of the documents that came in one file: "maps/1a2b/documents.json#tiles/hall.json". */
export async function loadDocument(address: string): Promise<unknown> {
  const [file = '', name = ''] = address.split('#');
  const documents = await joined.get(file, () => downloadJson(file) as Promise<Record<string, unknown>>);
  return documents[name];
}
