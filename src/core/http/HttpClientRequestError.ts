/** Kinds of errors that the player is told about. */
export const HttpClientError = {
  ERROR_TYPE_CLIENT: 'ERROR_TYPE_CLIENT',
  ERROR_TYPE_SERVER: 'ERROR_TYPE_SERVER',
  ERROR_TYPE_UNAUTHORIZED: 'ERROR_TYPE_UNAUTHORIZED',
  ERROR_TYPE_TIMEOUT: 'ERROR_TYPE_TIMEOUT',
  ERROR_TYPE_OTHER: 'ERROR_TYPE_OTHER',
} as const;

export type HttpClientError = keyof typeof HttpClientError;

/** Statuses of refusals that do not last: not signed in, too slow, too many requests. */
const PASSING = new Set([401, 408, 429]);

export class HttpClientRequestError extends Error {
  static readonly NAME = 'HttpClientRequestError';

  constructor(
    readonly type: HttpClientError,
    /** The HTTP status, or `null` if there was no response. */
    readonly code: number | null = null,
    message?: string,
  ) {
    super(message);
    this.name = `${HttpClientRequestError.NAME}:${type}`;
  }

  /** Whether the backend has understood the request and will never grant it. */
  get isRefusal(): boolean {
    const { code } = this;
    return code !== null && code >= 400 && code < 500 && !PASSING.has(code);
  }
}
