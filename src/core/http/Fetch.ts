import { http, type HttpResponse } from '#system/http';

export interface FetchOptions {
  readonly method?: string;
  readonly credentials?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string;
  /** In milliseconds. The default is that of `http`. */
  readonly timeout?: number;
}

/** The headers of an answer, in the order received, names in lower case. */
export class FetchHeaders {
  readonly #entries: readonly (readonly [name: string, value: string])[];

  constructor(headers: HttpResponse['headers']) {
    this.#entries = headers.map(([name, value]) => [name.toLowerCase(), value]);
  }

  keys(): string[] {
    return this.#entries.map(([name]) => name);
  }

  entries(): (readonly [name: string, value: string])[] {
    return [...this.#entries];
  }

  has(name: string): boolean {
    return this.keys().includes(name.toLowerCase());
  }

  /** Values of one name received several times are joined. */
  get(name: string): string | null {
    const wanted = name.toLowerCase();
    const values = this.#entries.filter(([known]) => known === wanted).map(([, value]) => value);
    return values.length ? values.join(',') : null;
  }
}

/** A response whose body has been received completely, so that it can be read several times. */
export class FetchResponse {
  readonly ok: boolean;
  readonly status: number;
  readonly statusText: string;
  readonly url: string;
  readonly headers: FetchHeaders;

  constructor(private readonly response: HttpResponse) {
    const { status, statusText, url, headers } = response;
    this.ok = status >= 200 && status <= 299;
    this.status = status;
    this.statusText = statusText;
    this.url = url;
    this.headers = new FetchHeaders(headers);
  }

  text(): string {
    return this.response.text;
  }

  json(): unknown {
    return JSON.parse(this.response.text);
  }

  blob(): Blob {
    return new Blob([new Uint8Array(this.response.bytes)]);
  }

  clone(): FetchResponse {
    return new FetchResponse(this.response);
  }
}

/** Sends a request. Rejects with an `HttpFailure` if there is no response. */
export async function Fetch(url: string, options: FetchOptions = {}): Promise<FetchResponse> {
  return new FetchResponse(await http({ url, ...options }));
}
