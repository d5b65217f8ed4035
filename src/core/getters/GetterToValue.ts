import type { Descriptor } from '../di/Descriptor';
import { DI } from '../di/DI';
import type { IGetter } from './IGetter';

/** In a table: what the getter answers at the moment when the owner of the argument is built. */
export const GetterToValue = <T>(getter: Descriptor<IGetter<T>>): Descriptor<T> =>
  DI.function((built: IGetter<T>) => built.get(), getter);
