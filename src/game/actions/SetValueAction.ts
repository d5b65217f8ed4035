import type { IGetter } from '#core/getters/IGetter';
import type { ISetter } from '#core/getters/ISetter';
import { Action } from '#framework/actions/Action';

export interface SetValueActionOptions<T> {
  readonly valueSetter: ISetter<T>;
  readonly value?: T;
  /** Called when the action runs, if there is no `value`. */
  readonly valueGetter?: IGetter<T | null | Promise<T | null>>;
}

export class SetValueAction<T> extends Action {
  constructor(private readonly options: SetValueActionOptions<T>) {
    super();
  }

  override async run(): Promise<void> {
    const { valueSetter, value, valueGetter } = this.options;
    const found = value || (await valueGetter?.get());
    if (found == null) console.warn('No value');
    else valueSetter.set(found);
  }
}
