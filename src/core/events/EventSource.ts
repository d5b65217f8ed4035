import type { Listener } from './EventEmitter';

/** One event to which handlers can be added. */
export interface EventSource {
  on(handler: Listener, context?: object): void;
  off(handler: Listener, context?: object): void;
}
