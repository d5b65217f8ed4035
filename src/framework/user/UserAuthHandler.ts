import type { UserFactory } from './UserFactory';
import type { UserManager } from './UserManager';
import type { AuthPayload, UserService } from './UserService';

export interface UserAuthHandlerOptions {
  readonly userManager: UserManager;
  readonly userService: UserService;
  readonly userFactory: UserFactory;
  /** Further data for the backend, such as the version of the game. */
  readonly payloadGetter?: { get(): Promise<object | null | undefined> };
}

declare module '#core/di/Services' {
  interface Services {
    UserAuthHandler: UserAuthHandler;
  }
}

/** Signs in to the backend after the device or another provider has identified the player. */
export class UserAuthHandler {
  constructor(private readonly options: UserAuthHandlerOptions) {}

  async onSignIn(payload: AuthPayload): Promise<void> {
    await this.createSession(await this.configureAuthPayload(payload));
    await this.initUser();
  }

  async onSignOut(_providerType?: string): Promise<void> {}

  async onSignUpFail(): Promise<void> {}

  protected async configureAuthPayload(payload: AuthPayload): Promise<AuthPayload> {
    const more = await this.options.payloadGetter?.get();
    if (!more) return payload;
    const { type, userId, ref } = payload;
    return { type, userId, payload: { ...payload.payload, ...more }, ref };
  }

  protected createSession(payload: AuthPayload): Promise<void> {
    return this.options.userService.auth(payload);
  }

  protected async initUser(): Promise<void> {
    const { userManager, userService, userFactory } = this.options;
    userManager.setCurrentUser(userFactory.create(await userService.getUser()));
  }
}
