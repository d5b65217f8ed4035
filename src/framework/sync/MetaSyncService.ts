import { inBackground } from '../inBackground';
import { SyncService } from './SyncService';

declare module '#core/di/Services' {
  interface Services {
    MetaSyncService: MetaSyncService;
  }
}

/** Sends each field of a saved record to the backend under a path of its own. */
export class MetaSyncService extends SyncService {
  /** Only for the compiler, so that a service that sends nothing cannot be used in its place. */
  declare protected readonly sends: 'fields';

  override save(record: object): Promise<unknown> {
    if (this.enableSync)
      for (const [endpoint, value] of Object.entries(record))
        inBackground(this.gateway.put(this.getPath({ endpoint }), value));
    return super.save(record);
  }
}
