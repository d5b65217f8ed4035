import { EventEmitter } from '#core/events/EventEmitter';
import type { AuthPayload } from '#framework/user/UserService';
import type { AuthHandler } from './AuthHandler';
import type { AuthProvider } from './AuthProvider';
import { type AuthStorage, MemoryAuthStorage } from './AuthStorage';

class NoAuthorizedProvidersError extends Error {
  constructor(message = 'No authorized providers') {
    super(message);
    this.name = 'NoAuthorizedProvidersError';
  }
}

export interface AuthServiceOptions {
  readonly providers: readonly AuthProvider[];
  readonly storage?: AuthStorage;
  readonly handler?: AuthHandler;
}

declare module '#core/di/Services' {
  interface Services {
    AuthService: AuthService;
  }
}

/** Identifies the player by the providers, and lets the handler open a session. */
export class AuthService extends EventEmitter {
  /** Announced with the type of the provider, like the next three. */
  static readonly EVENT_INIT_PROVIDER_BEGIN = 'initProviderBegin';
  static readonly EVENT_INIT_PROVIDER_SUCCESS = 'initProviderSuccess';
  static readonly EVENT_INIT_PROVIDER_FAIL = 'initProviderFail';
  static readonly EVENT_INIT_PROVIDER_END = 'initProviderEnd';
  static readonly EVENT_SIGN_UP_BEGIN = 'signUpBegin';
  /** Announced with the data of the providers. */
  static readonly EVENT_SIGN_UP_SUCCESS = 'signUpSuccess';
  /** Announced with the error. */
  static readonly EVENT_SIGN_UP_FAIL = 'signUpFail';
  static readonly EVENT_SIGN_UP_END = 'signUpEnd';
  /** Announced with the type of the provider. */
  static readonly EVENT_SIGN_IN_BEGIN = 'signInBegin';
  /** Announced with the type of the provider and its data. */
  static readonly EVENT_SIGN_IN_SUCCESS = 'signInSuccess';
  /** Announced with the error. */
  static readonly EVENT_SIGN_IN_FAIL = 'signInFail';
  /** Announced with the type of the provider. */
  static readonly EVENT_SIGN_IN_END = 'signInEnd';
  static readonly EVENT_SIGN_OUT_BEGIN = 'signOutBegin';
  /** Announced with the types of the providers. */
  static readonly EVENT_SIGN_OUT_SUCCESS = 'signOutSuccess';
  /** Announced with the error. */
  static readonly EVENT_SIGN_OUT_FAIL = 'signOutFail';
  static readonly EVENT_SIGN_OUT_END = 'signOutEnd';

  readonly #providers: readonly AuthProvider[];
  readonly #storage: AuthStorage;
  readonly #handler: AuthHandler | undefined;
  readonly #available: string[] = [];
  readonly #authorizations = new Map<string, AuthPayload>();

  constructor({ providers, storage = new MemoryAuthStorage(), handler }: AuthServiceOptions) {
    super();
    this.#providers = providers;
    this.#storage = storage;
    this.#handler = handler;
  }

  /** The data of all providers in this run. */
  getAuthorizations(): AuthPayload[] {
    return [...this.#authorizations.values()];
  }

  getAvailableProviders(): string[] {
    return [...this.#available];
  }

  /** Never rejects: a provider with an error is just not available. */
  async init(): Promise<void> {
    await Promise.all(this.#providers.map((provider) => this.#initProvider(provider)));
  }

  /** Signs in by all providers that the player has used before. One successful provider is enough. */
  async signUp(): Promise<AuthPayload[]> {
    this.announce(AuthService.EVENT_SIGN_UP_BEGIN);
    try {
      for (const type of await this.#storage.getAuthorizedProviders())
        await this.#authorize(type).catch((error: unknown) => console.warn('sign up', type, error));
      const payloads = this.getAuthorizations();
      if (!payloads.length) throw new NoAuthorizedProvidersError();
      await this.#handler?.onSignIn(payloads);
      this.announce(AuthService.EVENT_SIGN_UP_SUCCESS, payloads);
      return payloads;
    } catch (error) {
      await this.#handler?.onSignUpFail();
      this.announce(AuthService.EVENT_SIGN_UP_FAIL, error);
      throw error;
    } finally {
      this.announce(AuthService.EVENT_SIGN_UP_END);
    }
  }

  async signIn(type: string): Promise<AuthPayload> {
    this.announce(AuthService.EVENT_SIGN_IN_BEGIN, type);
    try {
      const payload = await this.#authorize(type);
      await this.#storage.addAuthorizedProvider(payload.type);
      await this.#handler?.onSignIn(this.getAuthorizations());
      this.announce(AuthService.EVENT_SIGN_IN_SUCCESS, type, payload);
      return payload;
    } catch (error) {
      console.warn('sign in', type, error);
      this.announce(AuthService.EVENT_SIGN_IN_FAIL, error);
      throw error;
    } finally {
      this.announce(AuthService.EVENT_SIGN_IN_END, type);
    }
  }

  /** Signs out from one provider or, without a type, from all. Never rejects. */
  async signOut(type?: string): Promise<void> {
    this.announce(AuthService.EVENT_SIGN_OUT_BEGIN);
    try {
      const types = type === undefined ? await this.#storage.getAuthorizedProviders() : [type];
      for (const each of types) await this.#forget(each);
      await this.#handler?.onSignOut(types);
      this.announce(AuthService.EVENT_SIGN_OUT_SUCCESS, types);
    } catch (error) {
      this.announce(AuthService.EVENT_SIGN_OUT_FAIL, error);
    } finally {
      this.announce(AuthService.EVENT_SIGN_OUT_END);
    }
  }

  async #initProvider(provider: AuthProvider): Promise<void> {
    const { type } = provider;
    this.announce(AuthService.EVENT_INIT_PROVIDER_BEGIN, type);
    try {
      await provider.init?.();
      this.#available.push(type);
      this.announce(AuthService.EVENT_INIT_PROVIDER_SUCCESS, type);
    } catch (error) {
      console.warn('init', type, error);
      this.announce(AuthService.EVENT_INIT_PROVIDER_FAIL, type);
    }
    this.announce(AuthService.EVENT_INIT_PROVIDER_END, type);
  }

  async #authorize(type: string): Promise<AuthPayload> {
    const signedIn = await this.#provider(type).signIn();
    const payload = { ...signedIn, type: signedIn.type || 'unknown' };
    this.#authorizations.set(payload.type, payload);
    return payload;
  }

  async #forget(type: string): Promise<void> {
    try {
      await this.#provider(type).signOut?.();
    } catch (error) {
      console.warn('sign out', error);
    }
    this.#authorizations.delete(type);
    await this.#storage.removeAuthorizedProvider(type);
  }

  #provider(type: string): AuthProvider {
    const provider = this.#providers.find((each) => each.type === type);
    if (!provider) throw new ReferenceError(type);
    return provider;
  }
}
