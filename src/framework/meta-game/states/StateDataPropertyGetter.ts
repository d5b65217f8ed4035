import { isRecord } from '#core/data/records';
import type { IGetter } from '#core/getters/IGetter';
import type { State } from './State';
import type { StateKey, StateMetaModule } from './StateMetaModule';

type DataOf<T> = T extends State<string, infer Data> ? Data : never;

/** Reads a field of a state's saved data, which are kept until a reset. */
export class StateDataPropertyGetter<
  States,
  Key extends StateKey<States>,
  Property extends keyof DataOf<States[Key]> & string,
> implements IGetter<DataOf<States[Key]>[Property] | null> {
  constructor(
    private readonly moduleGetter: IGetter<StateMetaModule<States> | null>,
    private readonly key: Key,
    private readonly property: Property,
  ) {}

  get(): DataOf<States[Key]>[Property] | null {
    const data = this.moduleGetter.get()?.serialize().states?.[this.key];
    return isRecord(data) ? ((data[this.property] ?? null) as DataOf<States[Key]>[Property] | null) : null;
  }
}
