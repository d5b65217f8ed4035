import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { orderFiles, OrderKeys } from '#game/merge/orders/orderFiles';
import { deliveries } from './deliveries';
import { baseGroups, generatorOrders, storyOrders, trashOrders } from './orders';
import { storyFiles } from './story/storyFiles';

// Writes the orders and deliveries of the board and the tasks of the house: `npx tsx scripts/content/main.ts`. Equal tables give equal files.

const CONTENT = path.join(import.meta.dirname, '../../content');

function writeText(file: string, text: string): void {
  const target = path.join(CONTENT, `${file}.json`);
  mkdirSync(path.dirname(target), { recursive: true });
  writeFileSync(target, `${text}\n`);
}

/** A record a line, so that a change shows which order it touches. */
const write = (file: string, records: readonly object[]): void =>
  writeText(file, `[\n${records.map((record) => JSON.stringify(record)).join(',\n')}\n]`);

const writeOrders = (key: OrderKeys, orders: readonly object[], group = 0): void =>
  write(`merge/${orderFiles[key].path.replace('{group}', String(group))}`, orders);

baseGroups().forEach((orders, group) => writeOrders(OrderKeys.Base, orders, group));
writeOrders(OrderKeys.Middle, generatorOrders(OrderKeys.Middle));
writeOrders(OrderKeys.Low, generatorOrders(OrderKeys.Low));
writeOrders(OrderKeys.Trash, trashOrders());
writeOrders(OrderKeys.Meta, storyOrders());
write('tasks/delivery/tasks', deliveries());
for (const [file, document] of Object.entries(storyFiles()))
  writeText(file, JSON.stringify(document, null, 2));
