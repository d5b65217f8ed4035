/** `null` stands for a name without "=". */
export type SearchValue = string | number | null;

/** The query of an address. Unlike the browser's `URLSearchParams`, it does not percent-encode anything. */
export class URLSearchParams {
  #values = new Map<string, SearchValue[]>();

  constructor(text = '') {
    const query = text.replace(/^\?/, '');
    for (const piece of query ? query.split('&') : []) {
      const equals = piece.indexOf('=');
      if (equals < 0) this.append(piece, null);
      else this.append(piece.slice(0, equals), piece.slice(equals + 1));
    }
  }

  append(name: string, value: SearchValue): void {
    const values = this.#values.get(name);
    if (values) values.push(value);
    else this.#values.set(name, [value]);
  }

  delete(name: string): boolean {
    return this.#values.delete(name);
  }

  /** Replaces all values of the name, which moves to the end. */
  set(name: string, value: SearchValue): void {
    this.delete(name);
    this.append(name, value);
  }

  has(name: string): boolean {
    return this.#values.has(name);
  }

  get(name: string): SearchValue {
    return this.#values.get(name)?.[0] ?? null;
  }

  getAll(name: string): readonly SearchValue[] | null {
    return this.#values.get(name) ?? null;
  }

  /** The values of one name stand together, where the name first appeared. */
  entries(): [name: string, value: SearchValue][] {
    return [...this.#values].flatMap(([name, values]) =>
      values.map((value): [string, SearchValue] => [name, value]),
    );
  }

  forEach(callback: (name: string, value: SearchValue) => void): void {
    for (const [name, value] of this.entries()) callback(name, value);
  }

  keys(): string[] {
    return this.entries().map(([name]) => name);
  }

  values(): SearchValue[] {
    return this.entries().map(([, value]) => value);
  }

  sort(): void {
    this.#values = new Map([...this.#values].sort(([a], [b]) => a.localeCompare(b)));
  }

  toString(): string {
    return this.entries()
      .map(([name, value]) => `${name}=${value ?? ''}`)
      .join('&');
  }
}
