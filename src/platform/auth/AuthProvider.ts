import type { AuthPayload } from '#framework/user/UserService';

/** One way to identify the player. */
export interface AuthProvider {
  readonly type: string;
  init?(): Promise<void>;
  signIn(): Promise<AuthPayload>;
  signOut?(): Promise<void>;
}
