import { type Fetch, FetchResponse } from '#core/http/Fetch';
import { Players } from '#server/Players';
import { Refusal } from '#server/Refusal';
import { findRoute, playerRoutes, publicRoutes } from '#server/routes';
import { HttpFailure } from '#system/http';

const FAULTS = ['request lost', 'request late', 'answer lost', 'backend down', 'sign-in page'] as const;

/** The local backend behind an unreliable network. */
export class Backend {
  readonly #players = new Players();
  readonly #chance: () => number;
  /** Requests that arrive after the game has stopped waiting for them. */
  #late: (() => void)[] = [];
  isOnline = true;
  /** The share of requests that fail. */
  trouble = 0;

  constructor(chance: () => number) {
    this.#chance = chance;
  }

  get isFaulty(): boolean {
    return !this.isOnline || this.trouble > 0;
  }

  readonly fetch: typeof Fetch = async (address, { method = 'GET', headers = {}, body } = {}) => {
    const chance = this.#chance();
    const fault = chance < this.trouble ? FAULTS[Math.floor((chance / this.trouble) * FAULTS.length)] : null;
    if (!this.isOnline || fault === 'request lost') throw new HttpFailure('timeout');
    if (fault === 'backend down') return reply(503, { error: 'down' });
    if (fault === 'sign-in page') return reply(200, '<p>Welcome to our hotel', 'text/html');
    const arrive = () => this.#answer(new URL(address), headers['X-HTTP-Method-Override'] ?? method, body);
    for (const late of this.#late.splice(0)) late();
    if (fault === 'request late') this.#late.push(arrive);
    else if (fault !== 'answer lost') return arrive();
    else arrive();
    throw new HttpFailure('timeout');
  };

  #answer({ pathname, searchParams: query }: URL, method: string, text?: string): FetchResponse {
    const segments = pathname.split('/');
    const call = { players: this.#players, query, body: text ? (JSON.parse(text) as unknown) : undefined };
    try {
      const open = findRoute(publicRoutes, method, segments);
      if (open) return reply(200, open(call));
      const player = this.#players.find({ token: query.get('token') ?? '' });
      if (!player) return reply(401, null);
      const handle = findRoute(playerRoutes, method, segments);
      return handle ? reply(200, handle({ ...call, player })) : reply(404, null);
    } catch (error) {
      if (error instanceof Refusal) return reply(error.status, { error: error.message });
      throw error;
    }
  }
}

function reply(status: number, value: unknown, type = 'application/json'): FetchResponse {
  const text = typeof value === 'string' ? value : JSON.stringify(value ?? null);
  const headers: [string, string][] = [['content-type', type]];
  return new FetchResponse({ status, statusText: '', url: '', headers, text, bytes: new Uint8Array() });
}
