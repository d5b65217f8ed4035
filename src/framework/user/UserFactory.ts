import { isRecord } from '#core/data/records';
import type { DI } from '#core/di/DI';
import type { ServiceKey, Services } from '#core/di/Services';
import { toDate } from '#core/time/toDate';
import type { User } from './User';

type UserKey = { [Key in ServiceKey]: Services[Key] extends User ? Key : never }[ServiceKey];

export interface UserFactoryOptions {
  readonly di: DI;
  readonly diInstanceUserKey?: UserKey;
}

/** Creates a player from the backend's data. */
export class UserFactory {
  readonly #di: DI;
  readonly #key: UserKey;

  constructor({ di, diInstanceUserKey = 'User' }: UserFactoryOptions) {
    this.#di = di;
    this.#key = diInstanceUserKey;
  }

  create(record: unknown): User {
    const { id, isNew, firstLoginAt, attributes } = isRecord(record) ? record : {};
    const user = this.#di.create(this.#key);
    user.id = typeof id === 'string' || typeof id === 'number' ? String(id) : null;
    user.isFirstVisit = Boolean(isNew);
    user.firstLoginAt = toDate(firstLoginAt) ?? user.firstLoginAt;
    if (isRecord(attributes)) user.attributes = attributes;
    return user;
  }
}
