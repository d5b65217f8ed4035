import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';
import type { UtmProvider } from '#platform/utm/UtmProvider';

/** The data that the backend gets at sign-in, in addition to the player's id. */
export interface AppUserPayload {
  readonly utm: object | null;
  readonly appVersion: string;
}

export class AppUserPayloadGetterProvider implements IPromiseGetter<AppUserPayload> {
  constructor(
    private readonly utmProvider: UtmProvider,
    private readonly appVersion: IGetter<string>,
  ) {}

  async get(): Promise<AppUserPayload> {
    return { utm: await this.utmProvider.getUtm(), appVersion: this.appVersion.get() };
  }
}
