import { HttpFailure } from '#system/http';
import { URL } from '../url/URL';
import type { SearchValue } from '../url/URLSearchParams';
import type { Fetch, FetchResponse } from './Fetch';
import { HttpClientError, HttpClientRequestError } from './HttpClientRequestError';

/** By exact status or by a pattern in which "*" stands for a digit. */
export type StatusErrorMap = Readonly<Record<string, HttpClientError>>;

const DEFAULT_STATUS_ERROR_MAP: StatusErrorMap = {
  '401': HttpClientError.ERROR_TYPE_UNAUTHORIZED,
  '4**': HttpClientError.ERROR_TYPE_CLIENT,
  '5**': HttpClientError.ERROR_TYPE_SERVER,
};

export interface HttpClientOptions {
  readonly credentials?: string;
  readonly headers?: Readonly<Record<string, string>>;
  /** Whether bodies are converted to JSON. */
  readonly stringifyBody?: boolean;
  readonly queryParams?: Readonly<Record<string, SearchValue>>;
  /** Methods that are sent as POST, with their own name in a header. */
  readonly overrideMethods?: readonly string[];
  readonly statusErrorMap?: StatusErrorMap;
}

export interface RequestOptions {
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly credentials?: string;
  readonly body?: unknown;
  /** Whether a response that is not declared as JSON is an error. */
  readonly isJson?: boolean;
}

/**
 * Sends requests, and returns the parsed JSON or the text of the response. All errors are `HttpClientRequestError`s,
 * except for JSON that cannot be parsed: that is a `SyntaxError`.
 */
export class HttpClient {
  readonly #fetch: typeof Fetch;
  readonly #options: HttpClientOptions;
  readonly #queryParams: Map<string, SearchValue>;
  readonly #statusErrorMap: StatusErrorMap;

  constructor(fetch: typeof Fetch, options: HttpClientOptions = {}) {
    this.#fetch = fetch;
    this.#options = options;
    this.#queryParams = new Map(Object.entries(options.queryParams ?? {}));
    this.#statusErrorMap = { ...DEFAULT_STATUS_ERROR_MAP, ...options.statusErrorMap };
  }

  /** Adds a parameter to every later request. */
  addQueryParam(name: string, value: SearchValue): void {
    this.#queryParams.set(name, value);
  }

  async request(url: URL | string, options: RequestOptions = {}): Promise<unknown> {
    const { method = 'get', body, isJson = false } = options;
    const headers = { ...this.#options.headers, ...options.headers };
    let sentMethod = method.toUpperCase();
    if (this.#options.overrideMethods?.includes(method)) {
      headers['X-HTTP-Method-Override'] = sentMethod;
      sentMethod = 'POST';
    }
    const response = await this.#send(this.#withQueryParams(url), {
      method: sentMethod,
      credentials: options.credentials ?? this.#options.credentials,
      headers,
      body: this.#options.stringifyBody ? JSON.stringify(body) : (body as string | undefined),
    });
    if (response.ok && hasJson(response)) return response.json();
    if (response.ok && !isJson) return response.text();
    // The message has the address without the client's parameters, since they contain the player's token.
    const problem = response.ok ? 'The response is not JSON' : response.statusText;
    const message = `Request: [${sentMethod}] ${String(url)}\n${problem}`;
    throw new HttpClientRequestError(this.#errorType(response.status), response.status, message);
  }

  async #send(...request: Parameters<typeof Fetch>): Promise<FetchResponse> {
    try {
      return await this.#fetch(...request);
    } catch (failure) {
      const isTimeout = failure instanceof HttpFailure && failure.type === 'timeout';
      throw new HttpClientRequestError(
        isTimeout ? HttpClientError.ERROR_TYPE_TIMEOUT : HttpClientError.ERROR_TYPE_OTHER,
      );
    }
  }

  /** An address that is not absolute is used as it is. */
  #withQueryParams(url: URL | string): string {
    const address = URL.parse(String(url));
    if (!address) return String(url);
    for (const [name, value] of this.#queryParams) address.searchParams.append(name, value);
    return address.toString();
  }

  #errorType(status: number): HttpClientError {
    const exact = this.#statusErrorMap[status];
    if (exact) return exact;
    const matches = ([pattern]: [string, unknown]) =>
      new RegExp(pattern.replaceAll('*', '\\d')).test(String(status));
    return Object.entries(this.#statusErrorMap).find(matches)?.[1] ?? HttpClientError.ERROR_TYPE_OTHER;
  }
}

function hasJson({ headers }: FetchResponse): boolean {
  return (
    !!headers.get('content-type')?.includes('json') || /.json/.test(headers.get('content-disposition') ?? '')
  );
}
