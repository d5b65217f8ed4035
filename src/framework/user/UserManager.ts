import type { User } from './User';

declare module '#core/di/Services' {
  interface Services {
    UserManager: UserManager;
  }
}

/** Keeps the current player. */
export class UserManager {
  #user: User | null = null;

  setCurrentUser(user: User): void {
    this.#user = user;
  }

  hasCurrentUser(): boolean {
    return this.#user !== null;
  }

  getCurrentUser(): User {
    if (!this.#user) throw new Error('Not current user');
    return this.#user;
  }
}
