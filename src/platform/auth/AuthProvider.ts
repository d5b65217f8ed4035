import type { SignInPayload } from '#framework/user/UserService';

/** One way of telling who plays. */
export interface AuthProvider {
  readonly type: string;
  init?(): Promise<void>;
  signIn(): Promise<SignInPayload>;
  signOut?(): Promise<void>;
}
