import { isRecord } from '#core/data/records';
import { MetaModule } from '#framework/meta-game/MetaModule';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { itemKey, type ItemRef } from '#framework/user-items/UserItemNames';
import type { UserLevel, UserLevels } from './UserLevelConfig';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    userLevel: UserLevelMetaModule;
  }
}

export interface UserLevelMetaModuleOptions {
  readonly userItemManager: UserItemManager;
  readonly getLevels: () => UserLevels;
}

export interface UserLevelInfo {
  /** Its rewards are those that the player has got for the current level. */
  readonly prev?: UserLevel;
  readonly current: {
    readonly level: number;
    readonly experience: number;
    /** What the next level takes; infinite at the last one. */
    readonly maxExperience: number;
    /** For the next level. */
    readonly rewards: UserLevel['rewards'];
  };
  readonly next?: UserLevel;
}

const LEVEL = { spec: 'resources', name: 'level' } as const;
const EXPERIENCE = { spec: 'resources', name: 'experience' } as const;

/**
 * Turns experience into levels. Both are items of the player, and stored with them; the module keeps whether the last
 * level has been celebrated.
 */
export class UserLevelMetaModule extends MetaModule {
  readonly #options: UserLevelMetaModuleOptions;
  #hasLevelUp = false;
  #isRising = false;

  constructor(options: UserLevelMetaModuleOptions) {
    super();
    this.#options = options;
  }

  override async init(saved?: unknown): Promise<void> {
    const { userItemManager } = this.#options;
    this.#hasLevelUp = isRecord(saved) && saved.hasLevelUp === true;
    this.#update();
    this.#limitExperience();
    userItemManager.on(`${UserItemManager.EVENT_CHANGE}:${itemKey(EXPERIENCE)}`, this.#update, this);
    userItemManager.on(`${UserItemManager.EVENT_CHANGE}:${itemKey(LEVEL)}`, this.#limitExperience, this);
  }

  override serialize() {
    return { hasLevelUp: this.#hasLevelUp };
  }

  override async release(): Promise<void> {
    this.#options.userItemManager.remove(null, null, this);
  }

  getLevelConfig(level: number): UserLevel | undefined {
    return this.#options.getLevels()[level];
  }

  getInfo(): UserLevelInfo {
    const level = this.#find(LEVEL).amount;
    return {
      prev: this.getLevelConfig(level - 1),
      current: {
        level,
        experience: this.#find(EXPERIENCE).amount,
        maxExperience: this.#experienceOf(level),
        rewards: this.getLevelConfig(level)?.rewards ?? [],
      },
      next: this.getLevelConfig(level + 1),
    };
  }

  /** Whether the player has risen since `resetState`, and has something to celebrate. */
  hasLevelUp(): boolean {
    return this.#hasLevelUp;
  }

  override resetState(): void {
    this.#setLevelUp(false);
  }

  #setLevelUp(hasLevelUp: boolean): void {
    if (hasLevelUp === this.#hasLevelUp) return;
    this.#hasLevelUp = hasLevelUp;
    this.emitChange();
  }

  /** Rewards for a level may contain experience, which counts when the level has been settled. */
  #update(): void {
    if (this.#isRising) return;
    this.#isRising = true;
    try {
      while (this.#rise()) this.#setLevelUp(true);
    } finally {
      this.#isRising = false;
    }
  }

  /** Sets the level once, even if the experience is enough for several. */
  #rise(): boolean {
    const { userItemManager } = this.#options;
    const before = this.#find(LEVEL).amount;
    const experience = this.#find(EXPERIENCE).amount;
    let [level, left] = [before, experience];
    while (left >= this.#experienceOf(level)) left -= this.#experienceOf(level++);
    if (level === before) return false;
    userItemManager.charge([userItemManager.create({ ...LEVEL, amount: level - before })]);
    userItemManager.spend([userItemManager.create({ ...EXPERIENCE, amount: experience - left })]);
    return true;
  }

  #limitExperience(): void {
    this.#find(EXPERIENCE).maxAmount = this.#experienceOf(this.#find(LEVEL).amount);
  }

  #experienceOf(level: number): number {
    return this.getLevelConfig(level)?.experience ?? Infinity;
  }

  #find(id: ItemRef): CountableUserItem {
    const item = this.#options.userItemManager.get(id.spec, id.name);
    if (!item) throw new Error(`Not found item: '${JSON.stringify(id)}'`);
    if (item instanceof CountableUserItem) return item;
    throw new Error(`The item is not an instance of CountableUserItem: '${JSON.stringify(id)}'`);
  }
}
