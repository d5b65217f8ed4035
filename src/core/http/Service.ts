import { type Query, type Segment, URI } from '../url/URI';

/** Sends requests to the backend. */
export interface Gateway {
  get(path: string): Promise<unknown>;
  post(path: string, body?: unknown): Promise<unknown>;
  put(path: string, body?: unknown): Promise<unknown>;
  patch(path: string, body?: unknown): Promise<unknown>;
}

export interface ServiceOptions {
  readonly gateway: Gateway;
  readonly root?: string;
  readonly prefix?: string;
  readonly endpoint?: string;
}

export interface ServiceRequest {
  /** Further segments of the path. */
  readonly endpoint?: Segment | readonly Segment[];
  readonly query?: Query;
}

/** One resource of the backend. */
export class Service {
  protected readonly gateway: Gateway;
  readonly #segments: readonly Segment[];

  constructor({ gateway, root, prefix, endpoint }: ServiceOptions) {
    this.gateway = gateway;
    this.#segments = [root, prefix, endpoint];
  }

  get(request?: ServiceRequest): Promise<unknown> {
    return this.gateway.get(this.getPath(request));
  }

  create(body: unknown, request?: ServiceRequest): Promise<unknown> {
    return this.gateway.post(this.getPath(request), body);
  }

  save(body: unknown, request?: ServiceRequest): Promise<unknown> {
    return this.gateway.put(this.getPath(request), body);
  }

  patch(body: unknown, request?: ServiceRequest): Promise<unknown> {
    return this.gateway.patch(this.getPath(request), body);
  }

  reset(): Promise<unknown> {
    return this.gateway.post(this.getPath({ endpoint: 'reset' }));
  }

  protected getPath({ endpoint, query }: ServiceRequest = {}): string {
    return new URI([...this.#segments, endpoint].flat(), query).create();
  }
}
