import { isItem, isItemList, patchItem, putItem, type Item } from './items';
import { expectRecord, isRecord, type JsonRecord } from './json';
import { newProgress, type Player, type Players } from './Players';
import { Refusal } from './Refusal';
import { isNewer, newer, readOffer, readStamp } from './sync';

export interface Call {
  readonly players: Players;
  readonly query: URLSearchParams;
  readonly body: unknown;
}

export interface PlayerCall extends Call {
  readonly player: Player;
}

/** What stands in place of the path's ":" segments is handed over in their order. */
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

/** Open to everybody. */
export const publicRoutes: Route<Call>[] = [
  {
    method: 'POST',
    path: '/auth',
    handle({ players, body }) {
      const { type, userId } = expectRecord(body);
      if (typeof type !== 'string' || typeof userId !== 'string' || !userId)
        throw new Refusal(400, 'A type and a userId are expected');
      const player = players.find({ type, userId }) ?? players.add(type, userId);
      player.sessions++;
      return { token: player.token };
    },
  },
  {
    // Statistics are taken and forgotten.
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

/** Open to players with a valid token. */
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
      Object.assign(player, newProgress());
    },
  },

  {
    method: 'PUT',
    path: '/user/items',
    handle({ player, body }) {
      player.items = newer(player.items, readOffer(body, isItemList));
      return player.items.data;
    },
  },
  { method: 'GET', path: '/user/items', handle: ({ player }) => player.items.data },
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
      // The game announces no item that it first sets by overwriting, and patches it later all the same.
      const known = player.items.data.find((item) => item.spec === spec && item.name === name);
      const item: Item = patchItem(known ?? { spec, name }, body);
      player.items = putItem(player.items, item);
      return item;
    },
  },

  ...(['settings', 'activity', 'install'] as const).flatMap((kind): Route<PlayerCall>[] => [
    {
      method: 'PUT',
      path: `/user/${kind}`,
      handle({ player, body }) {
        player[kind] = newer(player[kind], readOffer(body, isRecord));
        return player[kind].data;
      },
    },
    { method: 'GET', path: `/user/${kind}`, handle: ({ player }) => player[kind].data },
    {
      method: 'PATCH',
      path: `/user/${kind}`,
      handle({ player, body }) {
        player[kind] = { data: { ...player[kind].data, ...expectRecord(body) }, updatedAt: Date.now() };
        return player[kind].data;
      },
    },
  ]),

  {
    method: 'PUT',
    path: '/meta/common',
    handle({ player, query, body }) {
      const kept = player.modules;
      const offered = readOffer(body, isRecord);
      // Modules are saved one by one, so the older side fills what the newer one lacks.
      if (offered)
        player.modules = isNewer(offered, kept)
          ? { data: { ...kept.data, ...offered.data }, updatedAt: offered.updatedAt }
          : { data: { ...offered.data, ...kept.data }, updatedAt: kept.updatedAt };
      return pickModules(player.modules.data, query);
    },
  },
  {
    method: 'GET',
    path: '/meta/common',
    handle: ({ player, query }) => pickModules(player.modules.data, query),
  },
  {
    method: 'PUT',
    path: '/meta/common/:module',
    handle({ player, body }, module = '') {
      player.modules = { data: { ...player.modules.data, [module]: body }, updatedAt: Date.now() };
      return body;
    },
  },

  {
    // Developers bring a progress file to the game, whose names are those of the device's storage.
    method: 'PUT',
    path: '/progress/import',
    handle({ player, body }) {
      const file = expectRecord(body);
      const items = file['user.items'] ?? [];
      const settings = file['user.settings'] ?? null;
      if (!isItemList(items) || !(settings === null || isRecord(settings)))
        throw new Refusal(400, 'This is no progress file');
      const modules = Object.entries(file).flatMap(([key, value]) => {
        const [, module] = /^meta\.common\.([^$].*)$/.exec(key) ?? [];
        return module === undefined ? [] : [[module, value] as const];
      });
      player.items = { data: items, updatedAt: readStamp(file['user.items.$updatedAt']) };
      player.settings = { data: settings, updatedAt: readStamp(file['user.settings.$updatedAt']) };
      player.modules = {
        data: Object.fromEntries(modules),
        updatedAt: readStamp(file['meta.common.$updatedAt']),
      };
    },
  },

  {
    // This store's word is enough: whatever it says was paid for was paid for.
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

function describe({ id, sessions, firstLoginAt }: Player) {
  return { id, isNew: sessions <= 1, firstLoginAt, attributes: { sessionNumber: sessions } };
}

/** The modules asked for, or all; one without a value is left out. */
function pickModules(modules: JsonRecord, query: URLSearchParams): JsonRecord {
  const asked = query.getAll('modules[]');
  const wanted = ([name, value]: [string, unknown]) =>
    value != null && (!asked.length || asked.includes(name));
  return Object.fromEntries(Object.entries(modules).filter(wanted));
}
