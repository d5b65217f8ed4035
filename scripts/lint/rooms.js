import path from 'node:path';

/** Which rooms of the house each room may import from; the narrowest entry for a file counts. */
const MAY_IMPORT = {
  'src/system': [],
  'src/engine': ['src/system'],
  'src/core': ['src/system'],
  'src/framework': ['src/system', 'src/engine', 'src/core'],
  'src/board': ['src/core'],
  'src/board/view': ['src/board', 'src/core', 'src/engine', 'src/framework'],
  'src/platform': ['src/system', 'src/core', 'src/framework'],
  'src/game/kit': ['content', 'src/system', 'src/engine', 'src/core', 'src/framework'],
  'src/game': [
    'content',
    'src/game/kit',
    'src/system',
    'src/engine',
    'src/core',
    'src/framework',
    'src/board',
    'src/board/view',
    'src/platform',
  ],
  'src/gallery': [
    'content',
    'src/system',
    'src/engine',
    'src/core',
    'src/framework',
    'src/game',
    'src/game/kit',
  ],
  content: [],
  server: [],
};

const ROOMS = Object.keys(MAY_IMPORT).sort((a, b) => b.length - a.length);

const roomOf = (file) => ROOMS.find((room) => file.startsWith(`${room}/`));

/** The first part of the imports from a room: "game" for `src/game/kit`, "server" for `server`. */
const aliasOf = (room) => room.replace('src/', '').split('/')[0];

/** Tests may reach for anything; what ships keeps to the plan. */
const isTest = (file) => /\.(test|bench)\.ts$/.test(file);

/** Tools for tests keep to it as well, but they may set the clock and the chance of the device. */
const mayImport = (file, from) => [
  ...MAY_IMPORT[from],
  ...(file.includes('/testing/') ? ['src/system'] : []),
];

/** Keeps the rooms of the house apart: an import may only lead where the plan lets it. */
export const roomsRule = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      closed: '{{from}} may not import from {{to}} (see the house plan in DEVELOPERS.md)',
      alias: 'Another room is imported by its alias: #{{to}}/…',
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
        ? `${aliased[1] in MAY_IMPORT ? '' : 'src/'}${aliased[1]}/${aliased[2]}`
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
