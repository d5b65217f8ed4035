import { URI } from '#core/url/URI';
import type { ServiceGateway } from '../gateway/ServiceGateway';
import type { User } from './User';

/** Who signs in, and by what means. */
export interface SignInPayload {
  readonly type: string;
  readonly userId: string;
  readonly payload?: object | null;
  readonly ref?: unknown;
}

const PATHS = { auth: '/auth', users: '/users', reset: '/user/reset' };

export interface UserServiceOptions {
  readonly gateway: ServiceGateway;
  readonly paths?: Partial<typeof PATHS>;
}

declare module '#core/di/Services' {
  interface Services {
    UserService: UserService;
  }
}

/** What the backend does for players as such. */
export class UserService {
  readonly #gateway: ServiceGateway;
  readonly #paths: typeof PATHS;

  constructor({ gateway, paths }: UserServiceOptions) {
    this.#gateway = gateway;
    this.#paths = { ...PATHS, ...paths };
  }

  /** Signs in; every later request is the player's. */
  async auth(payload: SignInPayload): Promise<void> {
    this.#gateway.handshake(await this.#gateway.post(URI.createPath(this.#paths.auth), payload));
  }

  getUser(): Promise<unknown> {
    return this.#gateway.get(URI.createPath(this.#paths.users));
  }

  getUsers(ids: readonly string[] = []): Promise<unknown> {
    return this.#gateway.get(URI.createPath(this.#paths.users, { ids }));
  }

  /** Ends all progress of the player. */
  resetUser({ id }: User): Promise<unknown> {
    return this.#gateway.delete(URI.createPath(this.#paths.reset, { id }));
  }
}
