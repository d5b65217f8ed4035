/** The files of a bundle by path and kind of asset. The game reads them in the same form. */
export type Files = Record<string, Partial<Record<string, string>>>;

/** Adds files to a bundle. A path can have several kinds, but each of them only once. */
export function addFiles(files: Files, more: Files): void {
  for (const [path, kinds] of Object.entries(more))
    for (const [kind, file] of Object.entries(kinds)) {
      const known = (files[path] ??= {});
      if (known[kind]) throw new Error(`Two sources make the ${kind} ${path}`);
      known[kind] = file;
    }
}
