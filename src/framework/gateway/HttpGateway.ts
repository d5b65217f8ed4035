import { isRecord } from '#core/data/records';
import type { HttpClient } from '#core/http/HttpClient';
import { URL } from '#core/url/URL';
import type { ConfigService } from '../config/ConfigService';
import { type AnswerCheck, ServiceGateway, type ServiceGatewayOptions } from './ServiceGateway';

export interface HttpGatewayOptions extends ServiceGatewayOptions {
  readonly httpClient: HttpClient;
  readonly configService: ConfigService;
  /** The configuration key of the backend's address. */
  readonly urlConfigKey: string;
}

/** A request of a service, relative to the backend's address. */
export interface GatewayRequest {
  /** Includes the query. */
  readonly url: string;
  readonly options: { readonly method: string; readonly body?: unknown };
  readonly isAnswer?: AnswerCheck;
  /** Whether a refusal is an answer that the caller expects. */
  readonly canBeRefused?: boolean;
}

/** Sends each request at once; failures are the caller's. */
export class HttpGateway extends ServiceGateway {
  readonly #httpClient: HttpClient;
  readonly #configService: ConfigService;
  readonly #urlConfigKey: string;
  #session = 0;

  constructor({ httpClient, configService, urlConfigKey, ...options }: HttpGatewayOptions) {
    super(options);
    this.#httpClient = httpClient;
    this.#configService = configService;
    this.#urlConfigKey = urlConfigKey;
  }

  override get(url: string, isAnswer?: AnswerCheck): Promise<unknown> {
    return this.request({ url, options: { method: 'get' }, isAnswer });
  }

  override post(url: string, body: unknown = {}, isAnswer?: AnswerCheck): Promise<unknown> {
    return this.request({ url, options: { method: 'post', body }, isAnswer });
  }

  override submit(url: string, body: unknown): Promise<unknown> {
    return this.request({ url, options: { method: 'post', body }, canBeRefused: true });
  }

  override put(url: string, body: unknown = {}, isAnswer?: AnswerCheck): Promise<unknown> {
    return this.request({ url, options: { method: 'put', body }, isAnswer });
  }

  override patch(url: string, body: unknown = {}): Promise<unknown> {
    return this.request({ url, options: { method: 'patch', body } });
  }

  override delete(url: string, body: unknown = {}): Promise<unknown> {
    return this.request({ url, options: { method: 'delete', body } });
  }

  override get session(): number {
    return this.#session;
  }

  /** Adds the token of the answer to every later request. */
  override handshake(answer: unknown): void {
    const { token, session } = isRecord(answer) ? answer : {};
    if (typeof token === 'string' && token) this.#httpClient.addQueryParam('token', token);
    if (typeof session === 'number') this.#session = session;
  }

  isAvailable(): boolean {
    return true;
  }

  protected request(request: GatewayRequest): Promise<unknown> {
    return this.send(request);
  }

  protected async send({ url, options, isAnswer }: GatewayRequest): Promise<unknown> {
    // Throws where the settings hold no address: the page's own server would answer a relative one.
    const address = new URL(`${String(this.#configService.getValue(this.#urlConfigKey))}${url}`);
    const answer = await this.#httpClient.request(address, { ...options, isJson: true });
    if (isAnswer?.(answer) === false) throw new Error(`This answer is not the backend's: ${url}`);
    return answer;
  }
}
