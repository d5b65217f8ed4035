import { system } from '#system/system';
import { type Handle, time } from '#system/time';

const timeout = time.timeout.bind(time);
const listen = system.on.bind(system);

/** One run of the game. After it was killed, none of its timers and listeners are called. */
export class Run {
  readonly #handles = new Set<Handle>();
  readonly #stopListening = new Set<() => void>();
  isAlive = true;

  constructor() {
    time.timeout = (fn, ms) => {
      const handle = timeout(() => {
        this.#handles.delete(handle);
        fn();
      }, ms);
      this.#handles.add(handle);
      return handle;
    };
    system.on = (event, fn) => {
      const stop = listen(event, fn);
      this.#stopListening.add(stop);
      return stop;
    };
  }

  kill(): void {
    this.isAlive = false;
    for (const handle of this.#handles) time.cancel(handle);
    for (const stop of this.#stopListening) stop();
    Object.assign(time, { timeout });
    Object.assign(system, { on: listen });
  }

  /** Changes the clock of the device. The remaining time of timers stays the same. */
  setClock(now: number): void {
    const jump = now - time.now();
    for (const handle of this.#handles) Object.assign(handle, { due: handle.due + jump });
    time.setNow(now);
  }
}
