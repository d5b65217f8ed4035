// Makes what the game loads, from the sources in `content/`, and only what has changed since the last time.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { addFiles, type Files } from './Files';
import { fingerprint } from './fingerprint';

const CONTENT = 'content';
const OUT = 'content/build/assets';
const MEMORY = 'node_modules/.cache/assets.json';
/** Folders of `content` that help to make bundles. */
const HELPERS = ['art', 'build'];

/** Half a bundle: what is drawn and sounds, or what is data. */
interface Part {
  print: string;
  files: Files;
}

const before = existsSync(MEMORY) ? (JSON.parse(readFileSync(MEMORY, 'utf8')) as Record<string, Part>) : {};
const parts: Record<string, Part> = {};

async function make(part: string, print: string, build: (out: string) => Promise<Files>): Promise<Files> {
  const out = path.join(OUT, part);
  const known = before[part];
  if (known?.print === print && existsSync(out)) return (parts[part] = known).files;

  const start = Date.now();
  rmSync(out, { recursive: true, force: true });
  mkdirSync(out, { recursive: true });
  const made = await build(out);
  // The print in the address keeps browsers from showing what they remember of an older build.
  const files: Files = {};
  for (const [name, kinds] of Object.entries(made))
    files[name] = Object.fromEntries(
      Object.entries(kinds).map(([kind, file]) => [kind, `${part}/${file}?${print}`]),
    );
  console.log(`${part}: ${Object.keys(files).length} assets in ${Date.now() - start} ms`);
  parts[part] = { print, files };
  writeFileSync(MEMORY, JSON.stringify({ ...before, ...parts }));
  return files;
}

mkdirSync(path.dirname(MEMORY), { recursive: true });
const tools = ['content/art', 'scripts/assets', 'node_modules/@iconify-json/fluent-emoji'].reduce(
  (print, folder) => fingerprint(folder, folder.startsWith('node_modules') ? 'package.json' : '.ts', print),
  readFileSync('content/palette.ts', 'utf8'),
);
const bundles = readdirSync(CONTENT, { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && !HELPERS.includes(entry.name))
  .map((entry) => entry.name);

const manifest: Record<string, Files> = {};
for (const bundle of bundles) {
  const source = path.join(CONTENT, bundle);
  const { buildData, buildDrawn } = await import('./buildBundle');
  const files: Files = (manifest[bundle] = {});
  addFiles(
    files,
    await make(`${bundle}/drawn`, fingerprint(source, '.ts', tools), (out) => buildDrawn(source, out)),
  );
  addFiles(
    files,
    await make(`${bundle}/data`, fingerprint(source, '.json'), (out) => buildData(source, out)),
  );
}
for (const gone of readdirSync(OUT).filter((name) => !bundles.includes(name) && name !== 'manifest.json'))
  rmSync(path.join(OUT, gone), { recursive: true });

writeFileSync(path.join(OUT, 'manifest.json'), JSON.stringify(manifest));
const { licences } = await import('./licences');
writeFileSync('content/build/licences.txt', licences('.'));
