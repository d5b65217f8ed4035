import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { claimFile } from './claimFile';
import { checkName, parseJson } from './json';
import { Players } from './Players';
import { Refusal } from './Refusal';
import { type Call, findRoute, playerRoutes, publicRoutes } from './routes';

const LONGEST_BODY = 1024 * 1024;
const BODILESS = new Set(['GET', 'DELETE']);
const THIS_MACHINE = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;
/** Only numeric addresses are accepted, since an attacker can make the name of their own site point to this server. */
const ANY_MACHINE = /^https?:\/\/(\d+\.\d+\.\d+\.\d+|\[[\da-f:]+\])(:\d+)?$/;

export interface ServerOptions {
  /** With 0, the system chooses a free port. */
  readonly port: number;
  /** The file with the players. Without a file, they are stored only in memory. */
  readonly file?: string;
}

export interface RunningServer {
  readonly port: number;
  /** Writes pending changes, and stops the server. */
  close(): Promise<void>;
}

/**
 * Starts a replacement for the game's backend, for development and tests. It accepts requests only from this machine.
 * Rejects while another server uses the same file.
 */
export async function startServer({ port, file }: ServerOptions): Promise<RunningServer> {
  const release = file === undefined ? () => Promise.resolve() : await claimFile(file);
  if (!release) throw new Error(`Another server is at work with the file ${file}`);
  const players = new Players(file);
  const server = createServer((request, response) => void respond(players, request, response));
  try {
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject).listen(port, '127.0.0.1', resolve);
    });
  } catch (error) {
    await release();
    throw error;
  }
  return {
    port: (server.address() as AddressInfo).port,
    async close() {
      await new Promise((closed) => {
        server.close(closed);
        server.closeAllConnections();
      });
      players.saveNow();
      await release();
    },
  };
}

async function respond(players: Players, request: IncomingMessage, response: ServerResponse): Promise<void> {
  allowOrigin(request, response);
  if (request.method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }
  try {
    send(response, 200, await answer(players, request));
  } catch (error) {
    // The connection was closed before the request was complete.
    if (!request.complete) return;
    if (error instanceof Refusal) return send(response, error.status, { error: error.message });
    console.error(error);
    send(response, 500, { error: 'The backend has failed, its console says how' });
  }
}

async function answer(players: Players, request: IncomingMessage): Promise<unknown> {
  const method = methodOf(request);
  const text = await readBody(request);
  if (!isFromGame(request)) throw new Refusal(403, "Only the game's own pages are answered");
  // Browsers let pages send other types to foreign servers without a preflight request, but not JSON.
  if (text && !request.headers['content-type']?.startsWith('application/json'))
    throw new Refusal(415, 'The body must be declared as application/json');
  const { segments, query } = readAddress(request.url ?? '');
  const call = { players, query, body: text || !BODILESS.has(method) ? parseJson(text) : undefined };

  const handle =
    findRoute(publicRoutes, method, segments) ?? findPlayerRoute(players, method, segments, query);
  const result = handle(call);
  if (method !== 'GET') players.saveSoon();
  return result;
}

function findPlayerRoute(players: Players, method: string, segments: string[], query: URLSearchParams) {
  const player = players.find({ token: query.get('token') ?? '' });
  if (!player) throw new Refusal(401, 'A valid token is needed');
  const handle = findRoute(playerRoutes, method, segments);
  if (!handle) throw new Refusal(404, 'Nothing answers at this path');
  if (method !== 'GET') players.noteUse(player);
  return (call: Call) => handle({ ...call, player });
}

/** Networks between a phone and its backend may refuse unusual methods, so the game wraps them in POST. */
function methodOf({ method = '', headers }: IncomingMessage): string {
  const override = headers['x-http-method-override'];
  return method === 'POST' && typeof override === 'string' ? override.toUpperCase() : method;
}

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  // A body that is too long is read to its end, since senders do not read the response before that.
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size <= LONGEST_BODY) chunks.push(chunk);
  }
  if (size > LONGEST_BODY) throw new Refusal(413, 'The body is longer than 1 MiB');
  return Buffer.concat(chunks).toString();
}

function readAddress(address: string): { segments: string[]; query: URLSearchParams } {
  try {
    const { pathname, searchParams } = new URL(address, 'http://localhost');
    const segments = pathname.split('/').map(decodeURIComponent);
    segments.forEach(checkName);
    return { segments, query: searchParams };
  } catch (error) {
    if (error instanceof Refusal) throw error;
    throw new Refusal(400, 'The address cannot be read');
  }
}

/**
 * Whether a request comes from a page of the game: every page that is open in a browser can send requests here. Pages
 * of the game come from this machine or, on a phone, from the same address as the backend.
 */
function isFromGame({ headers: { origin, host } }: IncomingMessage): boolean {
  // Programs other than browsers send no origin, and neither do browsers if a page only reads from its own server.
  if (!origin || THIS_MACHINE.test(origin)) return true;
  return ANY_MACHINE.test(origin) && new URL(origin).host === host;
}

function allowOrigin(request: IncomingMessage, response: ServerResponse): void {
  const { origin } = request.headers;
  response.setHeader('Vary', 'Origin');
  if (!origin || !isFromGame(request)) return;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
  response.setHeader('Access-Control-Allow-Headers', 'Content-Type, X-HTTP-Method-Override');
}

function send(response: ServerResponse, status: number, answer: unknown): void {
  response.writeHead(status, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(answer ?? null));
}
