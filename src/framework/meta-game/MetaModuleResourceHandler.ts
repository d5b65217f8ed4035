import type { IGetter } from '#core/getters/IGetter';
import { ResourceHandler } from '../resources/ResourceHandler';
import type { BaseMetaModule } from './BaseMetaModule';

/** Passes loaded files to a module. */
export class MetaModuleResourceHandler<Module extends BaseMetaModule> extends ResourceHandler {
  constructor(private readonly moduleResolver: IGetter<Module | null>) {
    super();
  }

  protected getModule(): Module | null {
    return this.moduleResolver.get();
  }

  protected setResourceToModule(key: string | number, value: unknown): void {
    this.getModule()?.setResource(key, value);
  }
}
