import { UserItem, type UserItemData, type UserItemOptions } from './UserItem';
import type { UserItemAvailability } from './UserItemAvailability';

export type UserItemClass = new (data: UserItemData) => UserItem;

export interface UserItemPatterns {
  readonly constructor: UserItemClass;
  /** Override the options in the data. */
  readonly options?: UserItemOptions | null;
  /** A spec for all its names, or "spec:name". */
  readonly patterns: readonly string[];
}

export interface UserItemFactoryOptions {
  /** The first entry that fits decides. */
  readonly patterns: readonly UserItemPatterns[];
  /** By "spec:name". */
  readonly availabilities?: Readonly<Record<string, UserItemAvailability>>;
}

declare module '#core/di/Services' {
  interface Services {
    UserItemFactory: UserItemFactory;
  }
}

/** Creates user items of the class that fits their spec and name. */
export class UserItemFactory {
  constructor(private readonly options: UserItemFactoryOptions) {}

  create(data: UserItemData | UserItem): UserItem {
    if (data instanceof UserItem) return data;
    const entry = this.#find(data);
    if (!entry) throw new Error(`UserItem object not resolved: ${JSON.stringify(data)}`);
    const availability = this.options.availabilities?.[`${data.spec}:${data.name}`] ?? null;
    return new entry.constructor({ ...data, ...entry.options, availability });
  }

  isSyncable(data: UserItemData): boolean {
    return this.#find(data)?.options?.syncable ?? true;
  }

  /** All possible items, in the order of the patterns. A spec that accepts any name is listed without a name. */
  getAllItemsData(): { spec: string; name?: string; constructor: UserItemClass }[] {
    return this.options.patterns.flatMap(({ constructor, patterns }) =>
      patterns.map((pattern) => {
        const [spec = '', name] = pattern.split(':');
        return { spec, ...(name !== undefined && { name }), constructor };
      }),
    );
  }

  #find({ spec, name }: UserItemData): UserItemPatterns | undefined {
    const fits = (pattern: string) => pattern === spec || pattern === `${spec}:${name}`;
    return this.options.patterns.find(({ patterns }) => patterns.some(fits));
  }
}
