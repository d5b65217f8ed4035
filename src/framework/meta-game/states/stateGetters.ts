import { isRecord } from '#core/data/records';
import type { IGetter } from '#core/getters/IGetter';
import type { State } from './State';
import type { StateKey, StateMetaModule } from './StateMetaModule';
import { TimerState } from './TimerState';

/** A state of a machine, `null` without the machine. */
export class MetaModuleStateGetter<States, Key extends StateKey<States>> implements IGetter<
  States[Key] | null
> {
  constructor(
    private readonly moduleGetter: IGetter<StateMetaModule<States> | null>,
    private readonly key: Key,
  ) {}

  get(): States[Key] | null {
    return this.moduleGetter.get()?.getState(this.key) ?? null;
  }
}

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

/** The seconds that a countdown has left, negative once it is over. */
export class TimerStateDurationGetter<States> implements IGetter<number> {
  constructor(
    private readonly moduleGetter: IGetter<StateMetaModule<States>>,
    private readonly key: StateKey<States>,
    /** The key of a sub-state that has the countdown. */
    private readonly subKey?: StateKey<States>,
  ) {}

  get(): number {
    const { key, subKey } = this;
    const module = this.moduleGetter.get();
    const state =
      subKey === undefined ? module.getState(key, TimerState) : module.getSubState(key, subKey, TimerState);
    if (!state) throw new Error(`No countdown in the state ${subKey ?? key}`);
    return state.getDuration().getSeconds();
  }
}
