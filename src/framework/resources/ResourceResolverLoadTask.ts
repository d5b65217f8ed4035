import { Loader } from '../loading/Loader';
import { LoadTask } from '../loading/LoadTask';
import type { ResourceResolver } from './ResourceResolver';

/** Loads all sources of a resolver that have not been loaded yet. If several fail, its error is the first one. */
export class ResourceResolverLoadTask extends LoadTask<void> {
  constructor(
    private readonly resolver: ResourceResolver,
    override isNeeded = false,
  ) {
    super();
  }

  override load(): Promise<void> {
    return this.processLoading(this.#loadAll(), () => undefined);
  }

  async #loadAll(): Promise<void> {
    const errors: unknown[] = [];
    const loader = new Loader(await this.resolver.createTasks());
    loader.on(Loader.EVENT_ERROR, (error: unknown) => void errors.push(error));
    await loader.load();
    if (errors.length > 0) throw errors[0];
  }
}
