import { time } from '#system/time';
import type { Listener } from '../events/EventEmitter';
import type { EventSource } from '../events/EventSource';
import type { IGetter } from '../getters/IGetter';
import { Timer } from './Timer';

interface Subscriber {
  readonly handler: Listener;
  readonly context: object | undefined;
}

/** A moment, in milliseconds since the epoch, as an event; one that has passed is announced at once. */
export class TimerEvent implements EventSource {
  #subscribers: Subscriber[] = [];
  #endTime: number | null = null;
  #timer: Timer | null = null;

  constructor(private readonly endTimeGetter: IGetter<number>) {}

  on(handler: Listener, context?: object): void {
    this.#subscribers.push({ handler, context });
    this.#update();
    if (this.#timer?.isComplete()) handler.call(context);
  }

  off(handler: Listener, context?: object): void {
    this.#subscribers = this.#subscribers.filter(
      (subscriber) => subscriber.handler !== handler || (context && subscriber.context !== context),
    );
    if (this.#subscribers.length) return;
    this.#timer?.events.remove(Timer.EVENT_COMPLETE, this.#complete, this);
    this.#timer = null;
  }

  #update(): void {
    const endTime = this.endTimeGetter.get();
    if (this.#timer && endTime === this.#endTime) return;
    this.#endTime = endTime;
    // The countdown to an earlier end goes on and is announced too.
    this.#timer = new Timer((endTime - time.now()) / 1000);
    this.#timer.events.on(Timer.EVENT_COMPLETE, this.#complete, this);
  }

  #complete(): void {
    for (const { handler, context } of [...this.#subscribers]) handler.call(context);
  }
}
