import type { PartCounts, RewardEntry } from '#board/tasks/Task';
import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import { MergeCollectionLineConfig } from '#game/configs/merge/MergeCollectionLineConfig';
import { getEntityInfo } from '#game/merge/getEntityInfo';
import { OrderKeys } from '#game/merge/orders/orderFiles';
import { coinsFor, Customer, energyOfGroup, energyOfOwner, generatorsAt, GROUPS } from './economy';
import { STORIES } from './stories';

interface OrderRecord {
  id: number;
  type: OrderKeys;
  group?: number;
  filter?: readonly string[];
  parts: PartCounts;
  reward: readonly RewardEntry[];
  payload: object;
}

const numbered = (orders: readonly Omit<OrderRecord, 'id' | 'payload'>[]): OrderRecord[] =>
  orders.map((order, index) => ({ id: index + 1, ...order, payload: {} }));

/** One order at a time to begin with, then ten, with a longer group now and then. */
const sizeOfGroup = (group: number): number =>
  [1, 1, 1, 1, 4, 6, 8, 8, 8, 10][group] ?? (group % 3 === 0 ? 13 : 10);

/** From six tenths of the energy of the group to fourteen. */
const slope = (index: number, size: number): number => (size === 1 ? 1 : 0.6 + (0.8 * index) / (size - 1));

function baseGroup(group: number, customer: Customer): OrderRecord[] {
  const size = sizeOfGroup(group);
  const generators = generatorsAt(group);
  return numbered(
    Array.from({ length: size }, (_, index) => {
      const energy = energyOfGroup(group) * slope(index, size);
      // The tutorial hands in the first order.
      const parts =
        group === 0
          ? { 'shipping-antiques-3': 1 }
          : customer.ask({ energy, generators, maxTypes: 3, maxCount: 2 });
      return { type: OrderKeys.Base, group, parts, reward: coinsFor(parts) };
    }),
  );
}

export function baseGroups(): OrderRecord[][] {
  const customer = new Customer('base');
  return Array.from({ length: GROUPS }, (_, group) => baseGroup(group, customer));
}

/** Orders for the owner of a generator, by line and rising level: only those of the highest level come up. */
export function generatorOrders(type: OrderKeys.Middle | OrderKeys.Low): OrderRecord[] {
  return numbered(
    Object.keys(MergeCollectionLineConfig).flatMap((line) => {
      const generators = Object.keys(MergeEntityConfig).filter(
        (item) => getEntityInfo(item)!.line === line && MergeEntityConfig[item]!.generator,
      );
      // The souvenirs take their time.
      const size = line === 'souvenir-box' ? 3 : 4;
      return generators.flatMap((generator, level) => {
        const customer = new Customer(`${type} ${generator}`);
        return Array.from({ length: size }, (_, index) => {
          const energy = energyOfOwner(type, level) * slope(index, size);
          const parts = customer.ask({ energy, generators: [generator], maxTypes: 3, maxCount: 2 });
          return { type, filter: [generator], parts, reward: coinsFor(parts) };
        });
      });
    }),
  );
}

/** Takes away what gathers on the board: an order for each item line, known by its last level. */
export function trashOrders(): OrderRecord[] {
  const ends = Object.entries(MergeEntityConfig).filter(
    ([, { saleCost, mergeIn, metaTaskChangeEntity }]) => saleCost && !mergeIn && !metaTaskChangeEntity,
  );
  return numbered(
    ends.map(([last, { level = 1, generator }]) => {
      const { line } = getEntityInfo(last)!;
      const small = [`${line}-3`, `${line}-4`];
      const { filter, parts } = generator
        ? { filter: [last, last, last], parts: { [last]: 2 } }
        : level <= 6
          ? { filter: [last], parts: { [last]: 1 } }
          : { filter: small, parts: Object.fromEntries(small.map((item) => [item, 1])) };
      return { type: OrderKeys.Trash, filter, parts, reward: coinsFor(parts) };
    }),
  );
}

export const storyOrders = (): OrderRecord[] =>
  numbered(
    STORIES.flatMap(({ id, order }) =>
      order
        ? [
            {
              type: OrderKeys.Meta,
              filter: [id],
              parts: { [order.item]: 1 },
              reward: [{ type: 'meta', name: order.piece, amount: 1 }],
            },
          ]
        : [],
    ),
  );
