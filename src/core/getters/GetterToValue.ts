import type { Descriptor } from '../di/Descriptor';
import { DI } from '../di/DI';
import type { IGetter } from './IGetter';

/** For tables: the value of a getter at the time when the object is created. */
export const GetterToValue = <T>(getter: Descriptor<IGetter<T>>): Descriptor<T> =>
  DI.function((built: IGetter<T>) => built.get(), getter);
