import type { Listener } from './EventEmitter';
import type { EventSource } from './EventSource';

export class CompositeEvent implements EventSource {
  constructor(private readonly sources: readonly EventSource[]) {}

  on(handler: Listener, context?: object): void {
    for (const source of this.sources) source.on(handler, context);
  }

  off(handler: Listener, context?: object): void {
    for (const source of this.sources) source.off(handler, context);
  }
}
