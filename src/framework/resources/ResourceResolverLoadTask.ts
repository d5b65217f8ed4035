import { Loader } from '../loading/Loader';
import { LoadTask } from '../loading/LoadTask';
import type { ResourceResolver } from './ResourceResolver';

/** Loads all that a resolver still misses, as one task. */
export class ResourceResolverLoadTask extends LoadTask<void> {
  constructor(private readonly resolver: ResourceResolver) {
    super();
  }

  override load(): Promise<void> {
    const loading = this.resolver.createTasks().then((tasks) => Loader.load(tasks));
    return this.processLoading(loading, () => undefined);
  }
}
