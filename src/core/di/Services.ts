import type { EventEmitter } from '../events/EventEmitter';
import type { HttpClient } from '../http/HttpClient';

/**
 * The type of each service by its key. Each room adds its own services:
 *
 *     declare module '#core/di/Services' {
 *       interface Services {
 *         ActionManager: ActionManager;
 *       }
 *     }
 *
 * The type of a settings record is written in place (`{ enableSync: boolean }`). Fields that only `DI.from` adds to it are
 * listed in `DerivableOptions` under the same key.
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
