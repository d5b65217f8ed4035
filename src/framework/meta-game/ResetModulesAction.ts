import type { IGetter } from '#core/getters/IGetter';
import { Action } from '../actions/Action';
import type { MetaModule } from './MetaModule';

export interface ResetModulesActionOptions {
  /** Those that the current game lacks are passed over. */
  readonly moduleResolvers: readonly IGetter<Pick<MetaModule, 'resetState'> | null>[];
}

/** Has modules forget what they do not save. */
export class ResetModulesAction extends Action {
  constructor(private readonly options: ResetModulesActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    for (const resolver of this.options.moduleResolvers) resolver.get()?.resetState();
  }
}
