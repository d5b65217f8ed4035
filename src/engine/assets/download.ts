import { limit } from '#system/limit';
import { time } from '#system/time';
import { Shared } from './Shared';
import { turns } from './turns';

/** The address of the files that the asset build creates. */
export const ROOT = '/assets/';

/** Milliseconds to wait before each further attempt. */
const WAITS = [500, 1000, 2000];

/**
 * Browsers ask a server for six files at once. They let further ones wait, and do not tell when their turn comes. Each
 * download must end, even if its request gets lost: all others would wait for its place.
 */
const inTurn = turns(6);

/**
 * Milliseconds without new data after which a download has failed. When a phone changes its network, some requests
 * never get their answer, or only half of it.
 */
const PATIENCE = 15_000;

type Read<T> = (response: Response) => Promise<T>;

/** Fetches a file and reads its body. This may take as long as necessary, as long as new data arrives. */
async function receive<T>(address: string, read: Read<T>): Promise<T> {
  const lost = new AbortController();
  const wait = () => limit(() => lost.abort(), PATIENCE);
  let cancel = wait();
  const goOn = () => {
    cancel();
    cancel = wait();
  };
  try {
    let response = await fetch(address, { signal: lost.signal });
    // Some servers let browsers keep files for a year, and with them the answer that one is missing or refused.
    if (!response.ok) response = await fetch(address, { signal: lost.signal, cache: 'reload' });
    if (!response.ok) throw new Error(`Answer ${response.status} for ${address}`);
    const watched = new TransformStream<Uint8Array, Uint8Array>({
      transform(part, body) {
        goOn();
        body.enqueue(part);
      },
    });
    return await read(new Response(response.body?.pipeThrough(watched), response));
  } finally {
    cancel();
  }
}

/**
 * Downloads a file. It tries again a few times before it rejects: phones lose their network for moments. Each attempt
 * waits for its turn.
 */
export async function download<T>(address: string, read: Read<T>): Promise<T> {
  const attempt = () => inTurn(() => receive(address, read));
  for (const wait of WAITS)
    try {
      return await attempt();
    } catch {
      await new Promise<void>((resolve) => time.timeout(resolve, wait));
    }
  return attempt();
}

export const downloadJson = (file: string): Promise<unknown> =>
  download(ROOT + file, (response) => response.json());

const joined = new Shared<Readonly<Record<string, unknown>>>();

/** Loads one of the documents in a common file: "maps/1a2b/documents.json#tiles/hall.json". */
export async function loadDocument(address: string): Promise<unknown> {
  const [file = '', name = ''] = address.split('#');
  const documents = await joined.get(file, () => downloadJson(file) as Promise<Record<string, unknown>>);
  return documents[name];
}
