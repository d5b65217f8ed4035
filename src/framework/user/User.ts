import type { PlainRecord } from '#core/data/records';
import { now } from '#core/time/now';
import type { UserItemManager } from '../user-items/UserItemManager';
import type { UserSettings } from './UserSettings';

export interface UserOptions {
  readonly items: UserItemManager;
  readonly settings: UserSettings;
}

declare module '#core/di/Services' {
  interface Services {
    User: User;
  }
}

/** The player who has signed in. */
export class User {
  id: string | null = null;
  firstLoginAt = new Date(now());
  lastLoginAt = new Date(now());
  isFirstVisit = false;
  /** Further data from the backend, such as "sessionNumber". */
  attributes: PlainRecord = {};
  readonly items: UserItemManager;
  readonly settings: UserSettings;

  constructor({ items, settings }: UserOptions) {
    this.items = items;
    this.settings = settings;
  }

  /** Loads the player's items and settings. */
  async init(): Promise<void> {
    await Promise.all([this.settings.init(), this.items.init()]);
  }
}
