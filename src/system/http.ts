/** A request that names no limit must not wait for ever: a dead connection would stop every later one. */
const DEFAULT_TIMEOUT = 30_000;

export interface HttpRequest {
  readonly url: string;
  /** In upper case. */
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string;
  /** Cookies travel for "include" alone. */
  readonly credentials?: string;
  /** Milliseconds for the whole exchange, the body of the answer included. */
  readonly timeout?: number;
}

export interface HttpResponse {
  readonly status: number;
  readonly statusText: string;
  /** The address that answered in the end. */
  readonly url: string;
  readonly headers: [name: string, value: string][];
  readonly text: string;
  readonly bytes: Uint8Array;
}

/**
 * No answer came. It carries neither address nor cause, since either may hold the query and with it the
 * player's sign-in token.
 */
export class HttpFailure extends Error {
  override readonly name = 'HttpFailure';

  constructor(readonly type: 'timeout' | 'error') {
    super(`HTTP request failed: ${type}`);
  }
}

/** Resolves with the whole answer, whatever its status, and rejects with an `HttpFailure` where none came. */
export async function http(request: HttpRequest): Promise<HttpResponse> {
  const { url, method = 'GET', headers, body, credentials, timeout } = request;
  const signal = AbortSignal.timeout(timeout || DEFAULT_TIMEOUT);
  try {
    const response = await fetch(url, {
      method,
      headers,
      body,
      credentials: credentials === 'include' ? 'include' : 'omit',
      signal,
    });
    const bytes = new Uint8Array(await response.arrayBuffer());
    return {
      status: response.status,
      statusText: response.statusText,
      url: response.url,
      headers: [...response.headers],
      text: new TextDecoder().decode(bytes),
      bytes,
    };
  } catch {
    throw new HttpFailure(signal.aborted ? 'timeout' : 'error');
  }
}
