import { orderFiles, OrderKeys } from '#game/merge/orders/orderFiles';
import { deliveries } from './deliveries';
import { baseGroups, generatorOrders, storyOrders, trashOrders } from './orders';
import { storyFiles } from './story/storyFiles';

/** A record a line, so that a change shows which order it touches. */
const lines = (records: readonly object[]): string =>
  `[\n${records.map((record) => JSON.stringify(record)).join(',\n')}\n]`;

const orders = (key: OrderKeys, records: readonly object[], group = 0): [file: string, text: string] => [
  `merge/${orderFiles[key].path.replace('{group}', String(group))}`,
  lines(records),
];

/** The orders and deliveries of the board and the tasks of the house, by their file in `content`. */
export const contentFiles = (): Readonly<Record<string, string>> =>
  Object.fromEntries([
    ...baseGroups().map((records, group) => orders(OrderKeys.Base, records, group)),
    orders(OrderKeys.Middle, generatorOrders(OrderKeys.Middle)),
    orders(OrderKeys.Low, generatorOrders(OrderKeys.Low)),
    orders(OrderKeys.Trash, trashOrders()),
    orders(OrderKeys.Meta, storyOrders()),
    ['tasks/delivery/tasks', lines(deliveries())],
    ...Object.entries(storyFiles()).map(([file, document]) => [file, JSON.stringify(document, null, 2)]),
  ]) as Record<string, string>;
