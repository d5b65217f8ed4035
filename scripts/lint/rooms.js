import path from 'node:path';

/** The rooms of the game from top to bottom. Each can import from those below it. */
const GAME = [
  'app',
  'scenes',
  'analytics',
  'events',
  'merge',
  'house',
  'shop',
  'settings',
  'people',
  'rewards',
  'actions',
  'values',
  'player',
  'kit',
].map((room) => `src/game/${room}`);

const UNDER_GAME = [
  'content',
  'src/system',
  'src/engine',
  'src/core',
  'src/framework',
  'src/board',
  'src/board/view',
  'src/platform',
];

/** The rooms from which each room can import. For a file, the entry with the longest path counts. */
const allowedImports = {
  'src/system': [],
  'src/engine': ['src/system'],
  'src/core': ['src/system'],
  'src/framework': ['src/system', 'src/engine', 'src/core'],
  'src/board': ['src/core'],
  'src/board/view': ['src/board', 'src/core', 'src/engine', 'src/framework'],
  'src/platform': ['src/system', 'src/core', 'src/framework'],
  ...Object.fromEntries(GAME.map((room, index) => [room, [...GAME.slice(index + 1), ...UNDER_GAME]])),
  'src/game/testing': [...GAME, ...UNDER_GAME],
  'src/game/studies': [...GAME, ...UNDER_GAME],
  'src/gallery': [...GAME, 'content', 'src/system', 'src/engine', 'src/core', 'src/framework'],
  content: [],
  server: [],
};

const ROOMS = Object.keys(allowedImports).sort((a, b) => b.length - a.length);

const roomOf = (file) => ROOMS.find((room) => file.startsWith(`${room}/`));

/** Returns the alias for imports from a room: "#game/kit" for `src/game/kit`, and "#server" for `server`. */
const aliasOf = (room) => `#${room.replace('src/', '').replace('board/view', 'board')}`;

/** Tests can import from all rooms, but the code of the game cannot. */
const isTest = (file) => /\.(test|bench)\.ts$/.test(file);

/** Helpers for tests follow the same rules, but they can also set the clock and the random numbers of the device. */
const mayImport = (file, from) => [
  ...allowedImports[from],
  ...(file.includes('/testing/') ? ['src/system'] : []),
];

/** Reports imports from rooms that the table does not allow. */
export const roomsRule = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      closed: '{{from}} may not import from {{to}} (see the house plan in DEVELOPERS.md)',
      alias: 'Another room is imported by its alias: {{to}}/…',
    },
  },
  create(context) {
    const file = path.relative(context.cwd, context.filename).split(path.sep).join('/');
    const from = roomOf(file);
    if (!from || isTest(file)) return {};

    const check = (source) => {
      if (typeof source?.value !== 'string') return;
      const aliased = /^#(\w+)\/(.*)$/.exec(source.value);
      const relative = source.value.startsWith('.');
      if (!aliased && !relative) return;
      const target = aliased
        ? `${aliased[1] in allowedImports ? '' : 'src/'}${aliased[1]}/${aliased[2]}`
        : path.posix.join(path.posix.dirname(file), source.value);
      const to = roomOf(`${target}/`);
      if (!to || to === from) return;
      if (!mayImport(file, from).includes(to))
        context.report({ node: source, messageId: 'closed', data: { from, to } });
      else if (relative && aliasOf(to) !== aliasOf(from))
        context.report({ node: source, messageId: 'alias', data: { to: aliasOf(to) } });
    };
    return {
      ImportDeclaration: (node) => check(node.source),
      ExportNamedDeclaration: (node) => check(node.source),
      ExportAllDeclaration: (node) => check(node.source),
      ImportExpression: (node) => check(node.source),
    };
  },
};
