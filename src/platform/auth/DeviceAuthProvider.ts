import type { AuthPayload } from '#framework/user/UserService';
import { plugins } from '#system/plugins';
import type { AuthProvider } from './AuthProvider';

/** Identifies the player by the id of the device. */
export class DeviceAuthProvider implements AuthProvider {
  static readonly PROVIDER_TYPE = 'device';

  readonly type = DeviceAuthProvider.PROVIDER_TYPE;

  async signIn(): Promise<AuthPayload> {
    const { id } = await plugins.Device.getDeviceId();
    return { type: this.type, userId: id };
  }
}
