import { time } from '#system/time';
import type { Listener } from '../events/EventEmitter';
import type { EventSource } from '../events/EventSource';
import type { IGetter } from '../getters/IGetter';
import { Timer } from './Timer';

interface Subscriber {
  readonly handler: Listener;
  readonly context: object | undefined;
}

/**
 * An event at a certain time, in milliseconds since the epoch. If the time has passed, the event comes at
 * once.
 */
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
    // An earlier countdown goes on, and fires the event, too.
    this.#timer = new Timer((endTime - time.now()) / 1000);
    this.#timer.events.on(Timer.EVENT_COMPLETE, this.#complete, this);
  }

  #complete(): void {
    for (const { handler, context } of [...this.#subscribers]) handler.call(context);
  }
}
