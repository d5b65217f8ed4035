import type { IGetter } from '../getters/IGetter';
import type { EventEmitter, EventId, Listener } from './EventEmitter';
import type { EventSource } from './EventSource';

/** One event of an emitter. The emitter is looked up at every call, since it may be created later. */
export class EmitterEvent<Event extends EventId> implements EventSource {
  constructor(
    private readonly emitterGetter: IGetter<EventEmitter<Event>>,
    private readonly event: NoInfer<Event>,
  ) {}

  on(handler: Listener, context?: object): void {
    this.emitterGetter.get().on(this.event, handler, context);
  }

  off(handler: Listener, context?: object): void {
    this.emitterGetter.get().remove(this.event, handler, context);
  }
}
