import type { DI } from '#core/di/DI';
import type { ServiceKey, Services } from '#core/di/Services';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';
import { URLSearchParams } from '#core/url/URLSearchParams';
import type { Activity } from '#framework/activity/Activity';
import type { ActivityTracker } from '#framework/activity/ActivityTracker';
import type { ConfigService } from '#framework/config/ConfigService';
import type { I18N } from '#framework/i18n/I18N';
import type { TextKey } from '#framework/i18n/TextKeys';
import type { DataStorage } from '#framework/storage/DataStorage';

/** What a method without arguments returns. */
export class CallResultGetter<
  Method extends string,
  Target extends { readonly [Name in Method]: () => unknown },
> implements IPromiseGetter<Awaited<ReturnType<Target[Method]>>> {
  constructor(
    private readonly target: Target,
    private readonly method: Method,
  ) {}

  async get(): Promise<Awaited<ReturnType<Target[Method]>>> {
    return (await this.target[this.method]()) as Awaited<ReturnType<Target[Method]>>;
  }
}

/** A service, built when it is needed: for what the service itself holds. */
export class DIGetter<Key extends ServiceKey> implements IGetter<Services[Key]> {
  constructor(
    private readonly di: DI,
    private readonly key: Key,
  ) {}

  get(): Services[Key] {
    return this.di.create(this.key);
  }
}

/** A value that the parts of a scene share, alone or in a record of that one field. */
export class ContextGetter implements IGetter<unknown> {
  constructor(
    private readonly context: { get(key: string): unknown },
    private readonly key: string,
    private readonly field?: string,
  ) {}

  get(): unknown {
    const value = this.context.get(this.key);
    return this.field ? { [this.field]: value } : value;
  }
}

/** The emitter of an object that is found when it is needed. */
export class EventEmitterGetter implements IGetter<EventEmitter> {
  constructor(private readonly owner: IGetter<{ readonly events: EventEmitter }>) {}

  get(): EventEmitter {
    return this.owner.get().events;
  }
}

/** A document or a setting as it is now. The table that uses it says what it holds. */
export class ConfigServiceGetter<T = unknown> implements IGetter<T> {
  constructor(
    private readonly configService: ConfigService,
    private readonly key: string,
  ) {}

  get(): T {
    return this.configService.getValue(this.key) as T;
  }
}

export class I18NValueGetter implements IGetter<string> {
  constructor(
    private readonly i18n: I18N,
    private readonly label: TextKey,
  ) {}

  get(): string {
    return this.i18n.t(this.label);
  }
}

export class ActivityTrackerValueGetter<Field extends keyof Activity> implements IGetter<
  Activity[Field] | null
> {
  constructor(
    private readonly activityTracker: ActivityTracker,
    private readonly field: Field,
  ) {}

  get(): Activity[Field] | null {
    return this.activityTracker.getActivity()?.[this.field] ?? null;
  }
}

export class StorageGetter implements IPromiseGetter<unknown> {
  constructor(
    private readonly storage: DataStorage,
    private readonly key: string,
  ) {}

  get(): Promise<unknown> {
    return this.storage.getItem(this.key);
  }
}

export class ProductGetter<Product extends { readonly key: string }> implements IGetter<Product | null> {
  constructor(
    private readonly paymentService: { readonly products: readonly Product[] },
    private readonly key: string,
  ) {}

  get(): Product | null {
    return this.paymentService.products.find(({ key }) => key === this.key) ?? null;
  }
}

/** A parameter of the page's address, and an empty text without one. */
export class URLParameterGetter implements IGetter<string> {
  constructor(private readonly name: string) {}

  get(): string {
    const query = globalThis.location?.search ?? '';
    return String(new URLSearchParams(query).get(this.name) ?? '');
  }
}
