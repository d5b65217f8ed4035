import { isRecord, type PlainRecord } from '#core/data/records';
import type { Reward } from '#game/player/Reward';
import { isRewardType } from '#game/rewards/rewardKinds';
import { AdventureTask, type PriceEntry, type TaskEntity, TypeTask } from './AdventureTask';

/** The tasks of one day. */
export interface TaskDay {
  readonly day: number;
  readonly tasks: readonly AdventureTask[];
  /** The rewards for completing all tasks of the day. */
  readonly rewards?: readonly Reward[];
  /** The coins that the tasks of all later days cost, as far as these days are available. */
  readonly remainingCoins?: number;
  /** Whether the story ends with this day. */
  readonly isStoryEnd?: boolean;
}

export function readDay(document: unknown): TaskDay {
  const { version, day, tasks, rewards, remainingCoins, isStoryEnd } = recordOf(document, 'A day of tasks');
  if (version !== '1.0') throw new Error(`No reader for days of version ${String(version)}`);
  const number = Number(day);
  return {
    day: number,
    tasks: listOf(tasks, `day ${number}`).map((task) => readTask(task, { day: number })),
    ...(Array.isArray(rewards) && { rewards: rewards.map((reward) => readReward(reward, `day ${number}`)) }),
    ...(remainingCoins !== undefined && { remainingCoins: Number(remainingCoins) }),
    ...(isStoryEnd === true && { isStoryEnd }),
  };
}

/** Reads the tasks of type "meta-entity". */
export const readStories = (document: unknown): readonly AdventureTask[] =>
  listOf(document, 'the stories').map((task) => readTask(task, { type: TypeTask.MetaEntity }));

function readTask(value: unknown, { type, day }: { type?: TypeTask; day?: number }): AdventureTask {
  const record = recordOf(value, 'A task');
  const { parentIds, icon, scenario, scenarioStart, price, rewards, entities } = record;
  const id = Number(record.id);
  const place = `task ${id}`;
  return new AdventureTask({
    type,
    day,
    id,
    parentIds: listOf(parentIds, place).map(Number),
    name: day === undefined ? `meta_entity_tasks.${id}.tasks.${id}` : `meta_tasks.${day}.tasks.${id}`,
    icon: textOf(icon),
    scenario: textOf(scenario),
    scenarioStart: textOf(scenarioStart)?.trim(),
    price: listOf(price, place).map(readAmount),
    rewards: listOf(rewards, place).map((reward) => readReward(reward, place)),
    entities: (Array.isArray(entities) ? entities : []) as TaskEntity[],
  });
}

function readAmount(value: unknown): PriceEntry {
  const { type, name, amount } = recordOf(value, 'An amount');
  return { type: textOf(type) ?? 'resources', name: String(name), amount: Number(amount) || 1 };
}

function readReward(value: unknown, place: string): Reward {
  const { type, ...amount } = readAmount(value);
  if (!isRewardType(type)) throw new Error(`Not a reward, in ${place}: ${type}`);
  return { type, ...amount, ...priorityOf(value) };
}

const priorityOf = (reward: unknown): { priority?: number } =>
  isRecord(reward) && typeof reward.priority === 'number' ? { priority: reward.priority } : {};

/** Returns `undefined` for an empty text, too. */
const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value !== '' ? value : undefined;

function recordOf(value: unknown, what: string): PlainRecord {
  if (!isRecord(value)) throw new Error(`${what} is not a record: ${JSON.stringify(value)}`);
  return value;
}

function listOf(value: unknown, place: string): readonly unknown[] {
  if (!Array.isArray(value)) throw new Error(`A list is missing in ${place}`);
  return value;
}
