import { expectRecord, isRecord, type JsonRecord } from './json';
import { Refusal } from './Refusal';

export interface Item extends JsonRecord {
  readonly spec: string;
  readonly name: string;
}

export const isItem = (value: unknown): value is Item =>
  isRecord(value) && typeof value.spec === 'string' && typeof value.name === 'string';

/** Returns the list with this item, which replaces one with the same spec and name. */
export function putItem(items: readonly Item[], item: Item): Item[] {
  const index = items.findIndex(({ spec, name }) => spec === item.spec && name === item.name);
  return index < 0 ? [...items, item] : items.with(index, item);
}

/**
 * The fields that a patch can change, with functions that read their new values. A function returns `undefined` for an
 * invalid value.
 */
const readers = new Map<unknown, (value: unknown, before: unknown) => unknown>([
  ['/amount', readAmount],
  ['/restoredAt', readDate],
  ['/updatedAt', readDate],
]);

/** Applies all operations, or refuses them all. */
export function patchItem(item: Item, operations: unknown): Item {
  if (!Array.isArray(operations)) throw new Refusal(400, 'A list of patch operations is expected');
  const changed: Record<string, unknown> = { ...item };
  for (const operation of operations as unknown[]) {
    const { op, path, value } = expectRecord(operation);
    const read = readers.get(path);
    if (!read || (op !== 'add' && op !== 'replace'))
      throw new Refusal(400, `No such patch operation: ${String(op)} ${String(path)}`);
    const field = String(path).slice(1);
    changed[field] = read(value, changed[field]);
    if (changed[field] === undefined) throw new Refusal(400, `Not a value of this field: ${field}`);
  }
  return { ...changed, spec: item.spec, name: item.name };
}

/** Reads a number, or a change such as "+=5" or "-=5". A change of a missing value begins at 0. */
function readAmount(value: unknown, before: unknown): number | undefined {
  if (typeof value === 'number') return value;
  if (typeof value !== 'string' || !/^[+-]=\d/.test(value)) return undefined;
  const amount = (typeof before === 'number' ? before : 0) + Number(value.replace('=', ''));
  return Number.isFinite(amount) ? amount : undefined;
}

function readDate(value: unknown): string | undefined {
  return typeof value === 'string' && Number.isFinite(Date.parse(value)) ? value : undefined;
}
