import type { DI } from './DI';
import type { ServiceKey, Services } from './Services';

export interface InjectRegistry {
  getInject<Key extends ServiceKey>(key: Key): Services[Key];
}

let registry: InjectRegistry | null = null;
const injected = new WeakMap<object, Map<string, unknown>>();

/**
 * Gets a service for an object that the container does not build, such as a component. The service is looked up at
 * the first call and then kept for this object:
 *
 *     private get actionManager() { return Inject(this, 'ActionManager'); }
 */
export function Inject<Key extends ServiceKey>(owner: object, key: Key, cache = true): Services[Key] {
  let kept = injected.get(owner);
  if (!kept) injected.set(owner, (kept = new Map<string, unknown>()));
  if (cache && kept.has(key)) return kept.get(key) as Services[Key];
  if (!registry) throw new Error('Not found inject registry, need call Inject.setRegistry()');
  const service = registry.getInject(key);
  if (cache && service != null) kept.set(key, service);
  return service;
}

/** The registry holds for the whole process. */
Inject.setRegistry = (installed: InjectRegistry | null): void => {
  registry = installed;
};

Inject.getRegistry = (): InjectRegistry | null => registry;

export class DIInjectRegistry implements InjectRegistry {
  constructor(private readonly di: DI) {}

  getInject<Key extends ServiceKey>(key: Key): Services[Key] {
    return this.di.create(key);
  }
}
