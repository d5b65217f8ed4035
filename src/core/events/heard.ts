import { ValueGetter } from '../getters/ValueGetter';
import { EmitterEvent } from './EmitterEvent';
import type { EventEmitter, EventId } from './EventEmitter';
import type { EventSource } from './EventSource';

/** An event of an emitter that exists already. */
export const heard = <Event extends EventId>(
  emitter: EventEmitter<Event>,
  event: NoInfer<Event>,
): EventSource => new EmitterEvent(new ValueGetter(emitter), event);
