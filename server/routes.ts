import { isItem, type Item, patchItem, putItem } from './items';
import { checkName, expectRecord, isRecord, type JsonRecord } from './json';
import { newProgress, type Player, type Players } from './Players';
import { readProgress, writeProgress } from './progressFile';
import { Refusal } from './Refusal';
import { isLater, readVersion } from './version';

export interface Call {
  readonly players: Players;
  readonly query: URLSearchParams;
  readonly body: unknown;
}

export interface PlayerCall extends Call {
  readonly player: Player;
}

/** `handle` gets the parts of the path that match segments such as ":name", in their order. */
interface Route<C> {
  readonly method: string;
  readonly path: string;
  readonly handle: (call: C, ...names: string[]) => unknown;
}

export function findRoute<C>(routes: readonly Route<C>[], method: string, segments: readonly string[]) {
  for (const route of routes) {
    const pattern = route.path.split('/');
    const fits = (part: string, index: number) => part.startsWith(':') || part === segments[index];
    if (route.method !== method || pattern.length !== segments.length || !pattern.every(fits)) continue;
    const names = segments.filter((_, index) => pattern[index]?.startsWith(':'));
    return (call: C) => route.handle(call, ...names);
  }
  return null;
}

/** Routes for requests without a token. */
export const publicRoutes: Route<Call>[] = [
  {
    method: 'POST',
    path: '/auth',
    handle({ players, body }) {
      const { type, userId } = expectRecord(body);
      if (typeof type !== 'string' || typeof userId !== 'string' || !userId)
        throw new Refusal(400, 'A type and a userId are expected');
      const { token, session } = players.signIn(type, userId);
      return { token, session };
    },
  },
  {
    // The events of the statistics are accepted, but not stored.
    method: 'POST',
    path: '/event',
    handle({ body }) {
      if (!Array.isArray(body) || !body.every(isRecord))
        throw new Refusal(400, 'A list of events is expected');
      return body.map(({ id, name, data }) =>
        typeof name === 'string' && isRecord(data)
          ? { id, success: true }
          : { id, success: false, error: 'An event has a name and data' },
      );
    },
  },
];

/** Routes for requests with a valid token. */
export const playerRoutes: Route<PlayerCall>[] = [
  {
    method: 'GET',
    path: '/users',
    handle({ players, player, query }) {
      const ids = query.getAll('ids[]');
      if (!ids.length) return describe(player);
      return ids.flatMap((id) => players.find({ id }) ?? []).map(describe);
    },
  },
  {
    method: 'DELETE',
    path: '/user/reset',
    handle({ player, query }) {
      if ((query.get('id') ?? player.id) !== player.id)
        throw new Refusal(403, 'Players reset only themselves');
      Object.assign(player, newProgress(player.session));
    },
  },

  {
    // A device sends its progress when its session begins. The answer contains the progress that it should use instead,
    // if the backend has a later one.
    method: 'PUT',
    path: '/progress',
    handle({ player, body }) {
      const { version, progress } = expectRecord(body);
      const offered = readVersion(version);
      if (isLater(player.version, offered)) return { progress: writeProgress(player) };
      const copy = expectRecord(progress);
      // A damaged copy has no version. It must still count as later than the empty one of a new device.
      const isDamaged = !isLater(offered, [0, 0]) && Object.keys(copy).length > 0;
      Object.assign(player, readProgress(copy), { version: isDamaged ? [0, 1] : offered });
      return { progress: null };
    },
  },
  {
    // Developers import a progress file. It gets a version that is later than that of any device.
    method: 'PUT',
    path: '/progress/import',
    handle({ player, body }) {
      const progress = readProgress(expectRecord(body));
      Object.assign(player, newProgress(player.session), progress);
    },
  },
  {
    // A device sends all changes of one moment. They are made together or, if one is refused, not at all, and never
    // twice. The answer confirms that they are stored.
    method: 'POST',
    path: '/changes',
    handle(call) {
      const { version, changes } = expectRecord(call.body);
      if (!Array.isArray(changes)) throw new Refusal(400, 'A list of changes is expected');
      const made = readVersion(version);
      if (isLater(made, call.player.version)) {
        const player = { ...call.player, version: made };
        for (const change of changes as unknown[]) makeChange({ ...call, player }, expectRecord(change));
        Object.assign(call.player, player);
      }
      return { version: call.player.version };
    },
  },

  { method: 'GET', path: '/user/items', handle: ({ player }) => player.items },
  {
    method: 'POST',
    path: '/user/items',
    handle({ player, body }) {
      if (!isItem(body)) throw new Refusal(400, 'An item with a spec and a name is expected');
      player.items = putItem(player.items, body);
      return body;
    },
  },
  {
    method: 'PATCH',
    path: '/user/item/:spec/:name',
    handle({ player, body }, spec = '', name = '') {
      // The game can patch an item without having sent it before.
      const known = player.items.find((item) => item.spec === spec && item.name === name);
      const item: Item = patchItem(known ?? { spec, name }, body);
      player.items = putItem(player.items, item);
      return item;
    },
  },

  ...(['settings', 'activity', 'install'] as const).flatMap((kind): Route<PlayerCall>[] => [
    { method: 'GET', path: `/user/${kind}`, handle: ({ player }) => player[kind] },
    // The device keeps no copy of these data. It sends nothing, and gets those of the backend.
    { method: 'PUT', path: `/user/${kind}`, handle: ({ player }) => player[kind] },
    {
      method: 'PATCH',
      path: `/user/${kind}`,
      handle: ({ player, body }) => (player[kind] = { ...player[kind], ...expectRecord(body) }),
    },
  ]),

  {
    method: 'GET',
    path: '/meta/common',
    handle: ({ player, query }) => pickModules(player.modules, query),
  },
  {
    method: 'PUT',
    path: '/meta/common/:module',
    handle({ player, body }, module = '') {
      player.modules = { ...player.modules, [module]: body };
      return body;
    },
  },

  {
    // This backend is only for development, so it accepts every purchase as paid.
    method: 'POST',
    path: '/purchase/:store',
    handle({ body }, store = '') {
      const { type, productId, transactionId } = expectRecord(body);
      if (type !== store || typeof productId !== 'string' || typeof transactionId !== 'string')
        throw new Refusal(400, 'A purchase of this store is expected');
      return { productId, transactionId };
    },
  },
];

function makeChange(call: PlayerCall, { method, path, body }: JsonRecord): void {
  const segments = String(path).split('/').map(decodeURIComponent);
  segments.forEach(checkName);
  const handle = findRoute(playerRoutes, String(method).toUpperCase(), segments);
  if (!handle) throw new Refusal(404, `No such change: ${String(method)} ${String(path)}`);
  handle({ ...call, body });
}

function describe({ id, session, firstSession, firstLoginAt }: Player) {
  const sessionNumber = Math.max(1, session - firstSession + 1);
  return { id, isNew: sessionNumber === 1, firstLoginAt, attributes: { sessionNumber } };
}

/** Returns the requested modules, or all of them. Modules without a value are left out. */
function pickModules(modules: JsonRecord, query: URLSearchParams): JsonRecord {
  const asked = query.getAll('modules[]');
  const wanted = ([name, value]: [string, unknown]) =>
    value != null && (!asked.length || asked.includes(name));
  return Object.fromEntries(Object.entries(modules).filter(wanted));
}
