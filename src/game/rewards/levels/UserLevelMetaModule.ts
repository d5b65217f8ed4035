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
  /** The previous level. It contains the rewards that the player got for the present one. */
  readonly prev?: UserLevel;
  readonly current: {
    readonly level: number;
    readonly experience: number;
    /** The experience that is necessary for the next level. It is infinite at the last level. */
    readonly maxExperience: number;
    /** The rewards for the next level. */
    readonly rewards: UserLevel['rewards'];
  };
  readonly next?: UserLevel;
}

const LEVEL = { spec: 'resources', name: 'level' } as const;
const EXPERIENCE = { spec: 'resources', name: 'experience' } as const;

/**
 * Converts experience into levels. Both are items of the player, and are saved with them. The module only saves whether
 * the last level has been celebrated.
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

  /** Whether the player has reached a new level since the last call of `resetState`. */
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

  /** The rewards for a level can contain experience. It counts only after this level is finished. */
  #update(): void {
    if (this.#isRising) return;
    this.#isRising = true;
    try {
      while (this.#rise()) this.#setLevelUp(true);
    } finally {
      this.#isRising = false;
    }
  }

  /** Raises the level. If the experience is enough for several levels, this is still a single change. */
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
