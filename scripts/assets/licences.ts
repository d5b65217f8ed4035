import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

interface PackageFile {
  name: string;
  version: string;
  license?: string;
  dependencies?: Record<string, string>;
}

/** The texts for packages that name their licence, but do not contain it. */
const OWN_COPIES = 'content/art/licences';

const read = (folder: string): PackageFile =>
  JSON.parse(readFileSync(path.join(folder, 'package.json'), 'utf8')) as PackageFile;

/** Finds the installed copy of a package that a folder uses. */
function findPackage(name: string, from: string): string {
  const folder = path.join(from, 'node_modules', name);
  if (existsSync(path.join(folder, 'package.json'))) return folder;
  const parent = path.dirname(from);
  if (parent === from) throw new Error(`Not installed: ${name}`);
  return findPackage(name, parent);
}

function licenceText(name: string, folder: string): string {
  const file = readdirSync(folder).find((entry) => /^licen[cs]e/i.test(entry));
  const place = file ? path.join(folder, file) : path.join(OWN_COPIES, `${path.basename(name)}.txt`);
  if (!existsSync(place)) throw new Error(`No licence text; put one at ${place}`);
  return readFileSync(place, 'utf8').trim();
}

/** Returns the licences of all packages in the game: its `dependencies`, and the dependencies of these. */
export function licences(root: string): string {
  const texts = new Map<string, string>();
  const visit = (folder: string): void => {
    for (const name of Object.keys(read(folder).dependencies ?? {})) {
      // Packages with type declarations are not part of the game.
      if (/^@types\/|\/types$/.test(name)) continue;
      const place = findPackage(name, folder);
      const { version, license = 'see below' } = read(place);
      const title = `${name} ${version}: ${license}`;
      if (texts.has(title)) continue;
      texts.set(title, licenceText(name, place));
      visit(place);
    }
  };
  visit(path.resolve(root));

  const list = [...texts].sort(([a], [b]) => a.localeCompare(b));
  return [
    'The drawings, sounds and texts of the game are its own. It also ships the work of others:',
    list.map(([title]) => `- ${title}`).join('\n'),
    ...list.map(([title, text]) => `${'-'.repeat(80)}\n${title}\n\n${text}`),
  ].join('\n\n');
}
