import type { Files } from './Files';

const union = (name: string, paths: Iterable<string>): string =>
  `export type ${name} =${[...paths].map((path) => `\n  | ${JSON.stringify(path)}`).join('')};\n`;

/**
 * Returns a module with the types for the paths of all pictures and sounds. Paths of sounds do not contain their
 * format.
 */
export function pathTypes(manifest: Readonly<Record<string, Files>>): string {
  const pathsOf = (wanted: string) =>
    Object.entries(manifest).flatMap(([bundle, files]) =>
      Object.entries(files).flatMap(([path, kinds]) => (wanted in kinds ? [`${bundle}/${path}`] : [])),
    );
  const sounds = pathsOf('audio').map((path) => path.replace(/(mp3|ogg)\/(?=[^/]*$)/, ''));
  return union('BuiltPicture', pathsOf('texture')) + union('BuiltSound', new Set(sounds));
}
