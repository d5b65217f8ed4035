import { isRecord } from '#core/data/records';
import { URI } from '#core/url/URI';
import type { ServiceGateway } from '../gateway/ServiceGateway';
import type { User } from './User';

/** Identifies the player for the sign-in. */
export interface AuthPayload {
  readonly type: string;
  readonly userId: string;
  readonly payload?: object | null;
  readonly ref?: unknown;
}

const userPaths = { auth: '/auth', users: '/users', reset: '/user/reset' };

export interface UserServiceOptions {
  readonly gateway: ServiceGateway;
  readonly paths?: Partial<typeof userPaths>;
}

declare module '#core/di/Services' {
  interface Services {
    UserService: UserService;
  }
}

/** Requests to the backend about the player's account. */
export class UserService {
  readonly #gateway: ServiceGateway;
  readonly #paths: typeof userPaths;
  #isResetting = false;

  constructor({ gateway, paths }: UserServiceOptions) {
    this.#gateway = gateway;
    this.#paths = { ...userPaths, ...paths };
  }

  /** Signs in. Later requests carry the player's token. */
  async auth(payload: AuthPayload): Promise<void> {
    this.#gateway.handshake(await this.#gateway.post(URI.createPath(this.#paths.auth), payload));
  }

  getUser(): Promise<unknown> {
    return this.#gateway.get(URI.createPath(this.#paths.users), hasId);
  }

  getUsers(ids: readonly string[] = []): Promise<unknown> {
    return this.#gateway.get(URI.createPath(this.#paths.users, { ids }));
  }

  /** Whether a request to delete the progress has no answer yet. It may have been carried out all the same. */
  get isResetting(): boolean {
    return this.#isResetting;
  }

  /** Deletes the player's progress. */
  async resetUser({ id }: User): Promise<unknown> {
    this.#isResetting = true;
    const answer = await this.#gateway.delete(URI.createPath(this.#paths.reset, { id }));
    this.#isResetting = false;
    return answer;
  }
}

/** Without an id, the device would take the player for a new one. */
const hasId = (answer: unknown): boolean =>
  isRecord(answer) && (typeof answer.id === 'string' || typeof answer.id === 'number');
