import { inBackground } from '../inBackground';
import { SyncService } from './SyncService';

declare module '#core/di/Services' {
  interface Services {
    SettingsSyncService: PatchSyncService;
    ActivityTrackerSyncService: PatchSyncService;
    /** Saves where the player came from. */
    InstallDataSyncService: PatchSyncService;
  }
}

/** Sends every save to the backend as well, as a patch of the whole record. */
export class PatchSyncService extends SyncService {
  /** Only for the compiler, so that a service that sends nothing cannot be used in its place. */
  declare protected readonly sends: 'patches';

  override save(data: unknown): Promise<unknown> {
    inBackground(this.patch(data));
    return super.save(data);
  }
}
