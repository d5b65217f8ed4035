import { EventEmitter, type EventId } from './EventEmitter';

/** An object that announces what it does through an emitter of its own. */
export class EventObject<Event extends EventId = EventId> {
  readonly events = new EventEmitter<Event>();
}
