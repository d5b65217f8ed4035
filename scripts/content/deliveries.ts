import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { PartCounts, TaskPayload } from '#board/tasks/Task';
import { getEntityInfo } from '#game/merge/getEntityInfo';
import { Customer, energyOfGroup, generatorsAt } from './economy';
import { STORIES, type Story } from './stories';

interface DeliveryRecord {
  type: string;
  id: string;
  parts: PartCounts;
  reward: readonly ProbabilityTable[];
  payload: TaskPayload;
}

const MINUTE = 60_000;
const SHORTEST = 10;
const LONGEST = 660;

/** Each delivery of a list takes longer than the one before it, by the same factor. */
function travel(progress: number): TaskPayload {
  const minutes = Math.round((SHORTEST * (LONGEST / SHORTEST) ** progress) / 5) * 5;
  return {
    timer: { duration: minutes * MINUTE },
    unlockResource: { task: { type: 'resources/crystal', amount: 5 + Math.round(minutes / 10) } },
  };
}

/** As few items as hold so many of level 1. */
function merged(line: string, amount: number): ProbabilityTable {
  const items: ProbabilityTable = {};
  for (let level = 1; amount > 0; level++, amount >>= 1)
    if (amount & 1) items[`${line}-${level}`] = { amount: 1 };
  return items;
}

const TREATS: readonly ProbabilityTable[] = [
  { 'energy-1': { amount: 2 } },
  { 'coin-2': { amount: 1 } },
  { 'ruby-1': { amount: 1 } },
];

/** In turn a box for one of the generators that the player has by then, and a treat. */
function gift(index: number, group: number): ProbabilityTable {
  if (index % 2 === 0) return TREATS[(index / 2) % TREATS.length]!;
  const lines = [...new Set(generatorsAt(group).map((generator) => getEntityInfo(generator)!.line))];
  return { [`${lines[((index - 1) / 2) % lines.length]!}-1`]: { amount: 1 } };
}

type List = Pick<Story, 'id' | 'deliveries' | 'groups'> & Partial<Pick<Story, 'brings' | 'amount'>>;

function deliveriesOf({ id, deliveries, groups: [from, to], brings, amount = 0 }: List): DeliveryRecord[] {
  const customer = new Customer(`delivery ${id}`);
  return Array.from({ length: deliveries }, (_, index) => {
    const progress = index / (deliveries - 1);
    const group = Math.round(from + (to - from) * progress);
    const parts =
      // The tutorial fills the first delivery.
      id === '1' && index === 0
        ? { 'shipping-antiques-2': 1 }
        : customer.ask({
            energy: energyOfGroup(group),
            generators: generatorsAt(group),
            maxTypes: 4,
            maxCount: 6,
          });
    // The shares grow like 1, 2, 3 …
    const share = Math.ceil((amount * (index + 1) * 2) / (deliveries * (deliveries + 1)));
    const reward = brings
      ? { ...merged(brings, share), ...gift(index, group) }
      : { ...gift(index, group), ...gift(index + 1, group) };
    return { type: id, id: String(index + 1), parts, reward: [reward], payload: travel(progress) };
  });
}

export const deliveries = (): DeliveryRecord[] =>
  [{ id: 'common', deliveries: 20, groups: [11, 30] } as const, ...STORIES].flatMap(deliveriesOf);
