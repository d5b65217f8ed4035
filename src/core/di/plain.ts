import type { Descriptor } from './Descriptor';
import { DI } from './DI';
import type { Services } from './Services';

type Build<T> = (services: Services) => T;

const services = DI.function((di: DI) => di.services, DI.self());

/**
 * A service that is made by a plain call, once for the whole run. The services it reads are built on the way:
 *
 *     UserService: one(({ ServiceGateway }) => new UserService({ gateway: ServiceGateway })),
 */
export const one = <T>(build: Build<T>): Descriptor<T> => DI.singleton(build, services);

/** Like `one`, but creates a new object each time. */
export const fresh = <T>(build: Build<T>): Descriptor<T> => DI.instance(build, services);
