import type { World } from '#board/entities/World';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';

/** Saves and loads a board with several handlers, one for each part of it. */
export class CompositeSyncAdapter implements SyncAdapter {
  readonly #handlers: readonly SyncAdapter[];

  constructor({ handlers }: { handlers: readonly SyncAdapter[] }) {
    this.#handlers = handlers;
  }

  load(): Record<string, unknown> {
    return Object.fromEntries(this.#handlers.flatMap((handler) => Object.entries(handler.load() ?? {})));
  }

  save(world: World): void {
    for (const handler of this.#handlers) handler.save(world);
  }
}
