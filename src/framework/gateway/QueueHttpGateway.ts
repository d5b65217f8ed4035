import { HttpClientRequestError } from '#core/http/HttpClientRequestError';
import { sleep } from '#core/time/sleep';
import { type GatewayRequest, HttpGateway, type HttpGatewayOptions } from './HttpGateway';

export interface QueueHttpGatewayOptions extends HttpGatewayOptions {
  readonly maxAttempts?: number;
  /** Milliseconds to wait after the first failure. Each further failure adds the same time. */
  readonly delay?: number;
}

interface QueuedRequest {
  readonly request: GatewayRequest;
  readonly resolve: (answer: unknown) => void;
  readonly reject: (error: unknown) => void;
}

/**
 * Sends one request at a time, in the order in which they were made, and repeats each until it succeeds. After an error
 * that the player has been told about, it sends nothing until `process` is called. The requests and their callers wait.
 */
export class QueueHttpGateway extends HttpGateway {
  readonly #maxAttempts: number;
  readonly #delay: number;
  readonly #queue: QueuedRequest[] = [];
  #state: 'idle' | 'sending' | 'paused' = 'idle';

  constructor({ maxAttempts = 3, delay = 1000, ...options }: QueueHttpGatewayOptions) {
    super(options);
    this.#maxAttempts = maxAttempts;
    this.#delay = delay;
  }

  /** Resolves when nothing is left to send and rejects with the error of a request given up. */
  override async process(silent = false): Promise<void> {
    if (this.#state === 'sending') return;
    this.#state = 'sending';
    let failures = 0;
    for (;;) {
      // The first attempt must not wait, since the page may be closing.
      if (failures > 0) await sleep(this.#delay * failures);
      const next = this.#queue[0];
      if (!next) break;
      try {
        next.resolve(await this.send(next.request));
      } catch (error) {
        if (!isExpected(error, next.request)) {
          failures++;
          if (!this.hasErrorHandling || failures < this.#maxAttempts) continue;
          this.#state = 'paused';
          if (!silent) this.handleError(error);
          throw error;
        }
        next.reject(error);
      }
      this.#queue.shift();
      failures = 0;
      silent = false;
      // The caller must handle the answer before the next request is sent: the answer to the sign-in contains a token
      // that all later requests need.
      await Promise.resolve();
    }
    this.#state = 'idle';
  }

  protected override request(request: GatewayRequest): Promise<unknown> {
    return new Promise((resolve, reject) => {
      this.#queue.push({ request, resolve, reject });
      // The error handler has already got the error of this run.
      if (this.#state === 'idle') this.process().catch(() => undefined);
    });
  }
}

const isExpected = (error: unknown, { canBeRefused = false }: GatewayRequest): boolean =>
  canBeRefused && error instanceof HttpClientRequestError && error.isRefusal;
