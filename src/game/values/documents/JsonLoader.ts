import { isRecord } from '#core/data/records';
import { AssetError } from '#engine/assets/AssetError';
import { bundles } from '#engine/assets/bundles';

/** Selects a part of a document or one of several documents, such as a day or a group of orders. */
export type DocumentKey = string | number;

/** Loads a document, or the part of it that the key selects. */
export interface DocumentLoader<T> {
  load(key?: DocumentKey): Promise<T>;
}

/** Converts a loaded document, which is `null` if there is none. */
export type JsonParser<T> = (document: unknown, key?: DocumentKey) => T;

/** Returns the entry with this key. */
export const keyDayDataParser: JsonParser<unknown> = (document, key = '') =>
  isRecord(document) && Object.hasOwn(document, key) ? document[key] : null;

export interface JsonLoaderOptions<T> {
  readonly bundle: string;
  readonly path: string;
  readonly parser: JsonParser<T>;
  /** The part of the path that is replaced by the key, such as "{day}". */
  readonly template?: string;
}

/**
 * Loads a document of a bundle at each call, without keeping it. Rejects if the download fails: a page would otherwise
 * play without its words or its turns, and would then count as told.
 */
export class JsonLoader<T> implements DocumentLoader<T> {
  constructor(private readonly options: JsonLoaderOptions<T>) {}

  async load(key?: DocumentKey): Promise<T> {
    const { bundle, path, parser, template } = this.options;
    const full = template === undefined ? path : path.replace(template, String(key));
    return parser(await readJsonIfAny(bundle, full), key);
  }
}

/** Rejects with an `AssetError` if the document does not exist or cannot be loaded. */
export async function readJson(name: string, path: string): Promise<unknown> {
  const bundle = await bundles.open(name).catch((cause: unknown) => {
    throw new Error(`Can't find bundle ${name}`, { cause });
  });
  return (await bundle.load(path, 'json')).json;
}

/**
 * Returns `null` and warns if the document does not exist; `what` is its name in the warning. Rejects if it could not be
 * loaded, so that the caller can try again.
 */
export async function readJsonIfAny(name: string, path: string, what = `resource ${path}`): Promise<unknown> {
  try {
    return await readJson(name, path);
  } catch (error) {
    if (!(error instanceof AssetError) || error.kind !== 'missing') throw error;
    console.warn(`Can't load ${what}`);
    return null;
  }
}

export function nullWithWarning(error: unknown): null {
  if (!(error instanceof AssetError)) throw error;
  console.warn(`Can't load resource ${error.path}`, error);
  return null;
}
