import { isRecord, type PlainRecord } from '#core/data/records';
import type { Random } from '#core/random/Random';
import type { Placeholder } from '#core/text/SubstringReplacer';
import type { TextKey } from './TextKeys';

/** Texts by key; a list offers alternatives. */
export interface Translations {
  readonly [segment: string]: string | readonly string[] | Translations;
}

export type TextParams = Readonly<Record<string, Placeholder>>;

/** Fills in one kind of placeholder. */
export interface I18NTemplateParser {
  init?(i18n: I18N<string>): Promise<void> | void;
  parse(text: string, params: TextParams, language: string): string;
}

/** Provides a segment of a key that is only known at run time, written as `${name}`. */
export interface TranslationSegmentProvider {
  getSegment(): string;
}

export interface I18NOptions {
  readonly providers?: Readonly<Record<string, TranslationSegmentProvider>>;
  /** They are applied in this order. */
  readonly parsers?: readonly I18NTemplateParser[];
  readonly random: Pick<Random, 'sample'>;
  readonly fallbackLanguage: string;
  /** Its first group is the name of a provider. */
  readonly segmentRegexp?: RegExp;
}

declare module '#core/di/Services' {
  interface Services {
    I18N: I18N;
  }
}

/** Parts of a free text, such as a player's name, that the parsers would mistake for placeholders. */
const PLACEHOLDER = /\{\{|\$\w+\[|\uE000/;
/** Replaces a free text while the parsers run. The number between the two marks is the index of that text. */
const MARK = /\uE000(\d+)\uE000/g;

/**
 * All texts of the game, by language and dotted key. An `I18N<string>` takes keys that the compiler does not know, such as
 * those of a scenario that is played.
 */
export class I18N<Key extends string = TextKey> {
  readonly #providers: ReadonlyMap<string, TranslationSegmentProvider>;
  readonly #parsers: readonly I18NTemplateParser[];
  readonly #random: Pick<Random, 'sample'>;
  readonly #fallback: string;
  readonly #segmentRegexp: RegExp;
  readonly #languages = new Map<string, PlainRecord>();
  #language = '';

  constructor({
    providers = {},
    parsers = [],
    random,
    fallbackLanguage,
    segmentRegexp = /^\$\{(.+)\}$/,
  }: I18NOptions) {
    this.#providers = new Map(Object.entries(providers));
    this.#parsers = parsers;
    this.#random = random;
    this.#fallback = fallbackLanguage;
    this.#segmentRegexp = segmentRegexp;
  }

  async init(): Promise<void> {
    await Promise.all(this.#parsers.map(async (parser) => parser.init?.(this)));
  }

  /** Returns the text of the key, or the key if there is none. Parameters can be keys, too. */
  t(key: Key, params: TextParams = {}, language = this.getDefaultLanguage()): string {
    const freeTexts: string[] = [];
    const translated = Object.fromEntries(
      Object.entries(params).map(([name, value]) => [name, this.#translateParam(value, language, freeTexts)]),
    );
    return this.#parsers
      .reduce(
        (text, parser) => parser.parse(text, translated, language),
        this.#text(this.#path(key), language) ?? key,
      )
      .replace(MARK, (_, index: string) => freeTexts[Number(index)] ?? '');
  }

  getDefaultLanguage(): string {
    return this.#language || this.#fallback;
  }

  setDefaultLanguage(language: string): void {
    this.#language = language;
  }

  getAvailableLanguages(): string[] {
    return [...this.#languages.keys()];
  }

  isTranslationExist(key: string): boolean {
    return this.#find(this.#path(key), this.#language) !== null;
  }

  /** With a destination, replaces all texts below it. Without one, adds the texts to the others. */
  registerLanguage(language: string, table: Translations, destination = ''): void {
    const tree = this.#languages.get(language) ?? {};
    this.#languages.set(
      language,
      destination ? graft(tree, this.#path(destination), table) : { ...tree, ...table },
    );
  }

  #translateParam(value: Placeholder, language: string, freeTexts: string[]): Placeholder {
    if (typeof value !== 'string') return value;
    const text = this.#text(this.#path(value, true), language);
    if (text !== null || !PLACEHOLDER.test(value)) return text ?? value;
    return `\uE000${freeTexts.push(value) - 1}\uE000`;
  }

  /** Free text, such as the name of a player, must not be searched for providers. */
  #path(key: string, isFreeText = false): string[] {
    return key.split('.').map((segment) => {
      const name = this.#segmentRegexp.exec(segment)?.[1];
      const provider = name === undefined ? undefined : this.#providers.get(name);
      if (provider) return provider.getSegment();
      if (name === undefined || isFreeText) return segment;
      throw new Error(`Not found TranslationSegmentProvider: ${segment.slice(1)}`);
    });
  }

  #text(path: readonly string[], language: string): string | null {
    const found = this.#find(path, language);
    return typeof found === 'string' ? found : null;
  }

  /** `null` if the text is missing in the language and in the fallback language. An empty text counts as missing. */
  #find(path: readonly string[], language: string): unknown {
    if (!language) throw new Error("Default lang wasn't set");
    let value: unknown = this.#languages.get(language);
    for (const segment of path) {
      value = isRecord(value) && Object.hasOwn(value, segment) ? value[segment] : null;
      if (Array.isArray(value)) value = this.#random.sample<unknown>(value);
    }
    if (value) return value;
    return this.#fallback && this.#fallback !== language ? this.#find(path, this.#fallback) : null;
  }
}

/** Copies the records that it changes, since other code may still use the loaded tables. */
function graft(tree: PlainRecord, [segment, ...rest]: readonly string[], table: Translations): PlainRecord {
  if (segment === undefined) return { ...table };
  const below = Object.hasOwn(tree, segment) ? tree[segment] : null;
  return { ...tree, [segment]: graft(isRecord(below) ? below : {}, rest, table) };
}
