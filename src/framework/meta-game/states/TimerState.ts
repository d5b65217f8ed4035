import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';
import { TimeDuration } from '#core/time/TimeDuration';
import { Timer } from '#core/time/Timer';
import { State, type StateOptions } from './State';

/** Times in milliseconds since the epoch. */
export interface TimerStateOptions<Key extends string> extends StateOptions<Key> {
  readonly endTime: IGetter<number>;
  readonly nowTime?: IGetter<number>;
  /** Without a next state, the countdown has no effect but can be shown. */
  readonly nextState?: Key;
}

interface Span {
  readonly startTime: number;
  readonly endTime: number;
}

/**
 * Changes to the next state at a certain time. The countdown is saved, and continues after a restart of the
 * program. Entering the state again starts a new one.
 */
export class TimerState<const Key extends string = never> extends State<NoInfer<Key>, Span> {
  readonly #options: TimerStateOptions<Key>;
  #saved: Span | null = null;
  #timer: Timer | null = null;

  constructor(options: TimerStateOptions<Key>) {
    super(options);
    this.#options = options;
  }

  override async init(saved?: Span): Promise<void> {
    // A start in the future comes from a wrong clock, and would prolong the countdown.
    if (saved && saved.startTime <= this.#now()) this.#saved = saved;
  }

  /** The whole length of the countdown. */
  getStartDuration(): TimeDuration {
    const { startTime, endTime } = this.#span();
    return new TimeDuration((endTime - startTime) / 1000);
  }

  /** The time left; negative after the end. */
  getDuration(): TimeDuration {
    return new TimeDuration((this.#span().endTime - this.#now()) / 1000);
  }

  /** `null` while the state is not entered. */
  getTimer(): Timer | null {
    return this.#timer;
  }

  override async onEnter(): Promise<void> {
    this.context.setData(this.#span());
    this.#timer?.destroy();
    this.#timer = new Timer(this.getDuration().getSeconds());
    if (this.#timer.isComplete()) this.#complete();
    else this.#timer.events.on(Timer.EVENT_COMPLETE, this.#complete, this);
  }

  override async onExit(): Promise<void> {
    this.#timer?.destroy();
    this.#timer = null;
  }

  override async onReset(): Promise<void> {
    await super.onReset();
    this.#saved = null;
  }

  #complete(): void {
    const { nextState } = this.#options;
    if (nextState !== undefined) this.context.changeState(nextState);
  }

  #span(): Span {
    return {
      startTime: this.#saved?.startTime || this.#now(),
      endTime: this.#saved?.endTime || this.#options.endTime.get(),
    };
  }

  #now(): number {
    return this.#options.nowTime?.get() ?? now();
  }
}
