import { later } from '#core/time/later';
import { system } from '#system/system';
import { inBackground } from '../inBackground';
import type { DataStorage } from './DataStorage';

export interface DelayCallProxyOptions {
  /** The method whose calls are delayed. */
  readonly proxyMethod: string;
  /** Returned to callers at once, instead of a promise for the result of the call. */
  readonly result?: unknown;
  readonly delay?: number;
  /** The result of calls that were replaced by a later one. */
  readonly delayDefaultResult?: unknown;
}

declare module '#core/di/Services' {
  interface Services {
    /** A storage that delays writes, and performs only the last one for each key. */
    DelayedStorage: DataStorage;
  }
}

/**
 * Performs only the last of many calls: `new Proxy(storage, new DelayCallProxyHandler({ proxyMethod: 'setItem' }))`.
 * Calls with different first arguments, such as the key of a storage, do not replace each other. When the player
 * leaves, delayed calls are performed at once, since a hidden page may end without notice.
 */
export class DelayCallProxyHandler<Target extends object> implements ProxyHandler<Target> {
  readonly #options: DelayCallProxyOptions;
  /** The functions that end the wait of each delayed call, by its first argument. */
  readonly #pending = new Map<unknown, (answer: () => unknown) => void>();

  constructor(options: DelayCallProxyOptions) {
    this.#options = options;
  }

  get(target: Target, name: string | symbol): unknown {
    const member: unknown = Reflect.get(target, name);
    const { proxyMethod, result } = this.#options;
    if (typeof member !== 'function') {
      if (name === proxyMethod) throw new Error(`Unknow method: ${proxyMethod}`);
      return member;
    }
    // Called on the target itself: a proxy has no access to its private members.
    const call = (...args: unknown[]): unknown => Reflect.apply(member, target, args);
    if (name !== proxyMethod) return call;
    return (...args: unknown[]) => {
      const answer = this.#delay(args[0], async () => call(...args));
      if (result === undefined) return answer;
      inBackground(answer);
      return result;
    };
  }

  #delay(key: unknown, call: () => unknown): Promise<unknown> {
    const { delay = 200, delayDefaultResult = null } = this.#options;
    this.#pending.get(key)?.(() => delayDefaultResult);
    return new Promise((resolve) => {
      const settle = (answer: () => unknown) => {
        cancel();
        stopListening();
        this.#pending.delete(key);
        resolve(answer());
      };
      const cancel = later(() => settle(call), delay);
      const stopListening = system.on('hide', () => settle(call));
      this.#pending.set(key, settle);
    });
  }
}
