import { Loader } from '../loading/Loader';
import { LoadTask } from '../loading/LoadTask';
import type { ResourceResolver } from './ResourceResolver';

/** Loads all sources of a resolver that have not been loaded yet. */
export class ResourceResolverLoadTask extends LoadTask<void> {
  constructor(
    private readonly resolver: ResourceResolver,
    override isNeeded = false,
  ) {
    super();
  }

  override load(): Promise<void> {
    const loading = this.resolver.createTasks().then((tasks) => Loader.load(tasks));
    return this.processLoading(loading, () => undefined);
  }
}
