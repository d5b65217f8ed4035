import { orderFiles, OrderKeys } from '#game/merge/orders/orderFiles';
import { deliveries } from './deliveries';
import { baseGroups, generatorOrders, storyOrders, trashOrders } from './orders';
import { storyFiles } from './story/storyFiles';

const orders = (key: OrderKeys, records: readonly object[], group = 0): [file: string, records: unknown] => [
  `merge/${orderFiles[key].path.replace('{group}', String(group))}`,
  records,
];

/** Returns the orders, the deliveries and the tasks of the house, by their file in `content`. */
export const contentFiles = (): Readonly<Record<string, unknown>> => ({
  ...Object.fromEntries([
    ...baseGroups().map((records, group) => orders(OrderKeys.Base, records, group)),
    orders(OrderKeys.Middle, generatorOrders(OrderKeys.Middle)),
    orders(OrderKeys.Low, generatorOrders(OrderKeys.Low)),
    orders(OrderKeys.Trash, trashOrders()),
    orders(OrderKeys.Meta, storyOrders()),
    ['tasks/delivery/tasks', deliveries()],
  ]),
  ...storyFiles(),
});
