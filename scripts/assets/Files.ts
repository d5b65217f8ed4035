/** What a bundle holds: path -> kind of asset -> the file it is in. The game reads it in the same form. */
export type Files = Record<string, Partial<Record<string, string>>>;

/** Adds files to a bundle; a path may hold several kinds, but each only once. */
export function addFiles(files: Files, more: Files): void {
  for (const [path, kinds] of Object.entries(more))
    for (const [kind, file] of Object.entries(kinds)) {
      const known = (files[path] ??= {});
      if (known[kind]) throw new Error(`Two sources make the ${kind} ${path}`);
      known[kind] = file;
    }
}
