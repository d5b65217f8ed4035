import { limit } from './limit';

/** Milliseconds for requests without a `timeout`. Later requests wait for them, so they must not hang for ever. */
const DEFAULT_TIMEOUT = 30_000;

/** Longer bodies are sent without `keepalive`: browsers allow 64 kB for all such requests together. */
const LONGEST_KEPT_ALIVE = 30_000;

export interface HttpRequest {
  readonly url: string;
  /** In upper case; "GET" if not given. */
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string;
  /** Cookies are sent only for "include". */
  readonly credentials?: string;
  /** Milliseconds until the body of the response must have arrived. */
  readonly timeout?: number;
}

export interface HttpResponse {
  readonly status: number;
  readonly statusText: string;
  /** The final address after redirects. */
  readonly url: string;
  readonly headers: [name: string, value: string][];
  readonly text: string;
  readonly bytes: Uint8Array;
}

/**
 * A request without a response. The error contains neither the address nor the cause, since either may include the
 * query and with it the player's token.
 */
export class HttpFailure extends Error {
  override readonly name = 'HttpFailure';

  constructor(readonly type: 'timeout' | 'error') {
    super(`HTTP request failed: ${type}`);
  }
}

/** Resolves with the response, whatever its status. Rejects with an `HttpFailure` if there is none. */
export async function http(request: HttpRequest): Promise<HttpResponse> {
  const { url, method = 'GET', headers, body, credentials, timeout } = request;
  const lost = new AbortController();
  const cancel = limit(() => lost.abort(), timeout || DEFAULT_TIMEOUT);
  try {
    const response = await fetch(url, {
      method,
      headers,
      body,
      credentials: credentials === 'include' ? 'include' : 'omit',
      // The request arrives even if the player leaves the page.
      keepalive: body !== undefined && body.length < LONGEST_KEPT_ALIVE,
      signal: lost.signal,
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
    throw new HttpFailure(lost.signal.aborted ? 'timeout' : 'error');
  } finally {
    cancel();
  }
}
