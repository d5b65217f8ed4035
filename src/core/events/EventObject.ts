import { EventEmitter } from './EventEmitter';

/** An object that announces what it does through an emitter of its own. */
export class EventObject {
  readonly events = new EventEmitter();
}
