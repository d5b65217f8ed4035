import { EventEmitter } from '#core/events/EventEmitter';
import type { Gateway } from '#core/http/Service';
import { inBackground } from '../inBackground';

/**
 * Whether an answer comes from the backend. A public network may answer with its own sign-in page instead, which counts
 * as a failed request.
 */
export type AnswerCheck = (answer: unknown) => boolean;

/** Tells the player of a request that has failed for good. */
export interface ServiceGatewayErrorHandler {
  handle(gateway: ServiceGateway, error: unknown): Promise<void>;
}

export interface ServiceGatewayOptions {
  readonly errorHandler?: ServiceGatewayErrorHandler;
  readonly errorHandling?: boolean;
}

declare module '#core/di/Services' {
  interface Services {
    ServiceGateway: ServiceGateway;
  }
}

/** The connection to the backend. This base class has none, and rejects every request. */
export class ServiceGateway extends EventEmitter implements Gateway {
  readonly #errorHandler: ServiceGatewayErrorHandler | null;
  #errorHandling: boolean;

  constructor({ errorHandler, errorHandling = false }: ServiceGatewayOptions = {}) {
    super();
    this.#errorHandler = errorHandler ?? null;
    this.#errorHandling = errorHandling;
  }

  get(_path: string, _isAnswer?: AnswerCheck): Promise<unknown> {
    return refuse();
  }

  post(_path: string, _body: unknown = {}, _isAnswer?: AnswerCheck): Promise<unknown> {
    return refuse();
  }

  /** Like `post`, for what the backend may refuse for good: the promise then rejects, and other requests go on. */
  submit(path: string, body: unknown): Promise<unknown> {
    return this.post(path, body);
  }

  put(_path: string, _body: unknown = {}, _isAnswer?: AnswerCheck): Promise<unknown> {
    return refuse();
  }

  patch(_path: string, _body: unknown = {}): Promise<unknown> {
    return refuse();
  }

  delete(_path: string, _body: unknown = {}): Promise<unknown> {
    return refuse();
  }

  /** The number of the session. It grows with every sign-in of the player, on any device. */
  get session(): number {
    return 0;
  }

  /** Gets the backend's answer to the sign-in. */
  handshake(_answer: unknown): void {}

  /** Sends waiting requests. With `silent`, the player is not told of errors. */
  async process(_silent = false): Promise<void> {}

  setErrorHandling(): void {
    this.#errorHandling = true;
  }

  protected get hasErrorHandling(): boolean {
    return this.#errorHandling;
  }

  protected handleError(error: unknown): void {
    if (this.#errorHandling && this.#errorHandler) inBackground(this.#errorHandler.handle(this, error));
  }
}

function refuse(): Promise<never> {
  return Promise.reject(new Error('There is no backend'));
}
