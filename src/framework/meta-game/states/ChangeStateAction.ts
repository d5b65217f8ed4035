import type { IGetter } from '#core/getters/IGetter';
import { Action, type ActionOptions } from '../../actions/Action';

export interface ChangeStateActionOptions<Key extends string> extends ActionOptions {
  readonly moduleGetter: IGetter<{ changeState(key: Key): Promise<void> } | null>;
  readonly state: NoInfer<Key>;
}

export class ChangeStateAction<Key extends string> extends Action {
  readonly #options: ChangeStateActionOptions<Key>;

  constructor(options: ChangeStateActionOptions<Key>) {
    super(options);
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { moduleGetter, state } = this.#options;
    await moduleGetter.get()?.changeState(state);
  }
}
