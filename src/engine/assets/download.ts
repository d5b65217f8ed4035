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

/** Milliseconds until a request counts as lost: phones that change their network leave some without any answer. */
const PATIENCE = 15_000;

/** Fetches a file and reads its body. */
export async function download<T>(file: string, read: (response: Response) => Promise<T>): Promise<T> {
  const lost = new AbortController();
  const limit = time.timeout(() => lost.abort(), PATIENCE);
  const response = await fetch(ROOT + file, { signal: lost.signal }).finally(() => time.cancel(limit));
  if (!response.ok) throw new Error(`Answer ${response.status} for ${file}`);
  return read(response);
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
