import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemData } from '#framework/user-items/UserItem';
import { UserItemName, UserItemSpec } from '#game/configs/UserItemConfig';
import { UserLevelConfig } from '#game/configs/UserLevelConfig';
import type { MemoryPlayer } from '#game/merge/testing/MemoryPlayer';
import { STORIES } from '../content/stories';

/**
 * What restoring the house costs and brings. Its days have yet to be written; these few numbers say how they go:
 * the tasks of day 1 cost 193 coins together, those of day 38 cost 1880, and all of them 44841.
 */
const economy = {
  days: 38,
  tasks: [5, 7, 8, 9, 10],
  coins: (day: number) => 1880 * (day / 38) ** 0.626,
  /** From six tenths of the average price of the day to fourteen. */
  slope: (index: number, tasks: number) => 0.6 + (0.8 * index) / (tasks - 1),
  experience: 15,
  /** By the number of the task, counted from the first day on. */
  gifts: { 3: 'shipping-box-4', 25: 'delivery-1' } as Readonly<Record<number, string>>,
  /** One more gift with every sixth task, in turn. */
  furtherGifts: ['shipping-item-box-1', 'choice-item-box-1', 'energy-box-1', 'sculpt-item-box-1'],
  dayRewards: ['chest-1', 'money-case-1', 'chest-1', 'magic-chest-1'],
  /** After these tasks, the stories for which the board makes a piece begin. */
  stories: [25, 89, 156, 251],
  storyRewards: ['ruby-chest-1', 'chest-1', 'magic-chest-1'],
};

interface HouseTask {
  day: number;
  price: number;
  isLastOfDay: boolean;
}

const tasks: readonly HouseTask[] = Array.from({ length: economy.days }, (_, index) => index + 1).flatMap(
  (day) => {
    const count = economy.tasks[day - 1] ?? economy.tasks.at(-1)!;
    return Array.from({ length: count }, (_, index) => ({
      day,
      price: Math.round((economy.coins(day) / count) * economy.slope(index, count)),
      isLastOfDay: index === count - 1,
    }));
  },
);

/** Stands in for the house: the player spends coins on it, and gets levels, chests and generators for them. */
export class House {
  #done = 0;
  #storiesTold = 0;

  get day(): number {
    return tasks[this.#done]?.day ?? economy.days;
  }

  /** Whether a story has no more need of the board. While a board loads there is no player yet. */
  isStoryReady(story: number, player?: MemoryPlayer): boolean {
    return story !== this.#currentStory || (player !== undefined && this.#hasPiece(player));
  }

  /** Does all that the player can pay for; true when there was something. */
  restore(player: MemoryPlayer): boolean {
    const before = this.#done + this.#storiesTold;
    for (const task of tasks.slice(this.#done)) {
      if (amountOf(player, UserItemName.Coin) < task.price) break;
      pay(player, UserItemName.Coin, task.price);
      this.#done++;
      this.#reward(player, task);
    }
    this.#tellStory(player);
    return this.#done + this.#storiesTold > before;
  }

  #reward(player: MemoryPlayer, { day, isLastOfDay }: HouseTask): void {
    const { gifts, furtherGifts, dayRewards, experience } = economy;
    const gift =
      gifts[this.#done] ?? (this.#done % 6 === 0 && furtherGifts[(this.#done / 6) % furtherGifts.length]);
    if (gift) giveItem(player, gift);
    if (isLastOfDay) giveItem(player, dayRewards[(day - 1) % dayRewards.length]!);
    give(player, { spec: UserItemSpec.Resources, name: UserItemName.Experience, amount: experience });
    riseInLevel(player);
  }

  #tellStory(player: MemoryPlayer): void {
    if (this.#hasPiece(player)) {
      player.items.delete(UserItemSpec.Meta, STORIES[this.#storiesTold]!.order!.piece);
      this.#storiesTold++;
      for (const chest of economy.storyRewards) giveItem(player, chest);
    }
    const story = this.#currentStory;
    if (story !== player.storyTask?.id) player.storyTask = story ? { id: story } : null;
  }

  get #currentStory(): number | undefined {
    const hasBegun = this.#done >= (economy.stories[this.#storiesTold] ?? Infinity);
    return hasBegun ? this.#storiesTold + 1 : undefined;
  }

  #hasPiece({ items }: MemoryPlayer): boolean {
    const piece = STORIES[this.#storiesTold]?.order?.piece;
    return piece !== undefined && items.has(UserItemSpec.Meta, piece);
  }
}

export function amountOf({ items }: MemoryPlayer, name: UserItemName): number {
  const item = items.get(UserItemSpec.Resources, name);
  return item instanceof CountableUserItem ? item.amount : 0;
}

const give = ({ items }: MemoryPlayer, data: UserItemData) => items.charge([items.create(data)]);
const giveItem = (player: MemoryPlayer, name: string) => give(player, { spec: UserItemSpec.Entities, name });

const pay = ({ items }: MemoryPlayer, name: UserItemName, amount: number) =>
  items.spend([items.create({ spec: UserItemSpec.Resources, name, amount })]);

function riseInLevel(player: MemoryPlayer): void {
  const level = UserLevelConfig[amountOf(player, UserItemName.Level)];
  if (!level || amountOf(player, UserItemName.Experience) < level.experience) return;
  pay(player, UserItemName.Experience, level.experience);
  give(player, { spec: UserItemSpec.Resources, name: UserItemName.Level, amount: 1 });
  for (const { type: spec, name, amount } of level.rewards) give(player, { spec, name, amount });
}
