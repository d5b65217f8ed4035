export interface URIOptions {
  readonly separator?: string;
  /** Whether the path begins with the separator. */
  readonly isAbsolute?: boolean;
}

type Scalar = string | number | boolean | null | undefined;
/** A list is written as name[]=…, a record as name[field]=…; a single value only when it is not empty. */
export type Query = Readonly<Record<string, Scalar | readonly Scalar[] | Readonly<Record<string, Scalar>>>>;

export type Segment = string | number | null | undefined;

/** A path with a query, or a dotted key. Unlike the browser's `URL`, it does not percent-encode anything. */
export class URI {
  readonly separator: string;
  readonly #isAbsolute: boolean;
  readonly #segments: string[] = [];
  readonly #query: Query;

  constructor(
    segments: readonly Segment[] = [],
    query: Query = {},
    { separator = '/', isAbsolute = true }: URIOptions = {},
  ) {
    this.separator = separator;
    this.#isAbsolute = isAbsolute;
    this.#query = query;
    this.addSegment(segments);
  }

  static create(segment: Segment, query?: Query, options?: URIOptions): URI {
    return new URI([segment], query, options);
  }

  static createPath(segment: Segment, query?: Query, options?: URIOptions): string {
    return URI.create(segment, query, options).create();
  }

  get path(): string {
    return (this.#isAbsolute ? this.separator : '') + this.#segments.join(this.separator);
  }

  get query(): string {
    return Object.entries(this.#query).flatMap(toItems).join('&');
  }

  addSegment(segments: readonly Segment[]): void {
    for (const segment of segments) if (segment != null) this.#segments.push(...this.#split(String(segment)));
  }

  create(): string {
    return this.query ? `${this.path}?${this.query}` : this.path;
  }

  /** Drops the empty pieces between separators, but keeps an empty segment. */
  #split(segment: string): string[] {
    const pieces = segment.split(this.separator).filter(Boolean);
    return pieces.length ? pieces : [''];
  }
}

function toItems([name, value]: [string, Query[string]]): string[] {
  if (!value) return [];
  if (typeof value !== 'object') return [`${name}=${value}`];
  if (isList(value)) return value.map((element) => `${name}[]=${element}`);
  return Object.entries(value).map(([field, inner]) => `${name}[${field}]=${inner}`);
}

const isList = (value: object): value is readonly Scalar[] => Array.isArray(value);
