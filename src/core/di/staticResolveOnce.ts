/**
 * An async method that runs once for all objects of its class: later calls get the first call's promise.
 * After a failure the next call tries again.
 *
 *     const startOnce = staticResolveOnce(async function (this: AdService) { … });
 *     class AdService {
 *       init() { return startOnce.call(this); }
 *     }
 */
export function staticResolveOnce<Owner, Args extends unknown[], T>(
  method: (this: Owner, ...args: Args) => Promise<T>,
): (this: Owner, ...args: Args) => Promise<T> {
  let running: Promise<T> | null = null;
  return function (...args) {
    running ??= Promise.resolve()
      .then(() => method.apply(this, args))
      .catch((error: unknown) => {
        running = null;
        throw error;
      });
    return running;
  };
}
