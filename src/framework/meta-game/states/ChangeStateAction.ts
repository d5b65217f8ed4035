import type { IGetter } from '#core/getters/IGetter';
import { Action } from '../../actions/Action';

export interface ChangeStateActionOptions<Key extends string> {
  readonly moduleGetter: IGetter<{ changeState(key: Key): Promise<void> } | null>;
  readonly state: NoInfer<Key>;
}

export class ChangeStateAction<Key extends string> extends Action {
  readonly #options: ChangeStateActionOptions<Key>;

  constructor(options: ChangeStateActionOptions<Key>) {
    super();
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { moduleGetter, state } = this.#options;
    await moduleGetter.get()?.changeState(state);
  }
}
