import type { EventEmitter } from '../events/EventEmitter';
import type { HttpClient } from '../http/HttpClient';

/**
 * What stands behind each service key. Every room adds its own:
 *
 *     declare module '#core/di/Services' {
 *       interface Services {
 *         ActionManager: ActionManager;
 *       }
 *     }
 *
 * Settings records are written out in place (`{ enableSync: boolean }`): what `DI.from` adds to one are `DerivableOptions`
 * of the same key.
 */
export interface Services {
  /** The emitter for events of the whole application. */
  EventEmitter: EventEmitter;
  HttpClient: HttpClient;
}

export type ServiceKey = keyof Services;

/** The options of services for `DI.from`, each declared beside its service. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface DerivableOptions {}
