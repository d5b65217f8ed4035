import type { Listener } from './EventEmitter';

/** Tells an object when to look again. */
export interface EventSource {
  on(handler: Listener, context?: object): void;
  off(handler: Listener, context?: object): void;
}
