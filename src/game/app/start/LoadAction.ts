import type { ISetter } from '#core/getters/ISetter';
import { Action } from '#framework/actions/Action';
import { Loader } from '#framework/loading/Loader';

export interface LoadActionOptions {
  readonly loader: Loader;
  /** Receives the progress, from 0 to 1. */
  readonly progressSetter?: ISetter<number>;
}

export class LoadAction extends Action {
  constructor(private readonly options: LoadActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { loader, progressSetter } = this.options;
    if (progressSetter) loader.on(Loader.EVENT_PROGRESS, (progress: number) => progressSetter.set(progress));
    await loader.load();
  }
}
