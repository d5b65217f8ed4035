import type { IGetter } from '#core/getters/IGetter';
import { Action } from '../actions/Action';
import type { MetaModule } from './MetaModule';

export interface ResetModulesActionOptions {
  /** Modules that the current game does not have are skipped. */
  readonly moduleResolvers: readonly IGetter<Pick<MetaModule, 'resetState'> | null>[];
}

/** Resets the unsaved state of modules. */
export class ResetModulesAction extends Action {
  constructor(private readonly options: ResetModulesActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    for (const resolver of this.options.moduleResolvers) resolver.get()?.resetState();
  }
}
