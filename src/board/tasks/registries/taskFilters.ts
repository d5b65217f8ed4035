import { Random } from '#core/random/Random';
import type { TaskQuery } from '../TaskQuery';
import type { TaskRecord } from './TaskRegistry';

type TaskRecords = readonly TaskRecord[];

/** Filters orders by one field of the query. Without the field it returns all of them. */
export interface ITaskFilter {
  getTasks(records: TaskRecords, query: TaskQuery): TaskRecords;
}

/** Returns the line of an entity type and its level in it. */
export type EntityInfoGetter = (type: string) => { line: string; lineNumber: number } | null;

export class UncompletedTaskFilter implements ITaskFilter {
  getTasks(records: TaskRecords, { completed = [] }: TaskQuery): TaskRecords {
    return records.filter(({ id }) => id === undefined || !completed.includes(id));
  }
}

/** Removes orders that ask for the same types as others. */
export class PartTaskFilter implements ITaskFilter {
  getTasks(records: TaskRecords, { requiredParts }: TaskQuery): TaskRecords {
    if (!requiredParts) return records;
    return records.filter(({ parts = {} }) => !Object.keys(parts).some((part) => requiredParts.has(part)));
  }
}

export class LimitTaskFilter implements ITaskFilter {
  getTasks(records: TaskRecords, { limit }: TaskQuery): TaskRecords {
    return limit === undefined ? records : records.slice(0, limit);
  }
}

export class ShuffleTaskFilter implements ITaskFilter {
  readonly #random = new Random();

  getTasks(records: TaskRecords, { shuffle = false }: TaskQuery): TaskRecords {
    return shuffle ? this.#random.shuffle([...records]) : records;
  }
}

/** Keeps the orders whose `filter` types are all on the board. A type that is listed twice must be there twice. */
export class TaskFilter implements ITaskFilter {
  getTasks(records: TaskRecords, { filter: board = [] }: TaskQuery): TaskRecords {
    const present = count(board);
    return records.filter(({ filter = [] }) =>
      filter.every((type) => (present.get(type) ?? 0) >= filter.filter((other) => other === type).length),
    );
  }
}

/** For each line of generators, keeps the orders of the highest level that the generators on the board have. */
export class ChargeTaskFilter implements ITaskFilter {
  readonly #getInfo: EntityInfoGetter;

  constructor(getEntityInfo: EntityInfoGetter) {
    this.#getInfo = getEntityInfo;
  }

  getTasks(records: TaskRecords, { filter: board }: TaskQuery): TaskRecords {
    if (!board) return records;
    const reached = new Map<string, number>();
    for (const info of board.map(this.#getInfo))
      if (info) reached.set(info.line, Math.max(info.lineNumber, reached.get(info.line) ?? 0));

    const free: TaskRecord[] = [];
    const best = new Map<string, { level: number; records: TaskRecord[] }>();
    for (const record of records) {
      const generator = record.filter?.[0];
      if (generator === undefined) {
        free.push(record);
        continue;
      }
      const info = this.#getInfo(generator);
      if (!info || info.lineNumber > (reached.get(info.line) ?? -1)) continue;
      const group = best.get(info.line);
      if (group && group.level >= info.lineNumber) group.records.push(record);
      else best.set(info.line, { level: info.lineNumber, records: [record] });
    }
    return [...free, ...[...best.values()].flatMap((group) => group.records)];
  }
}

/** Keeps as many orders of each line as can still be offered. */
export class LineTaskFilter implements ITaskFilter {
  readonly #getInfo: EntityInfoGetter;

  constructor(getEntityInfo: EntityInfoGetter) {
    this.#getInfo = getEntityInfo;
  }

  getTasks(records: TaskRecords, { lineSlots }: TaskQuery): TaskRecords {
    if (!lineSlots) return records;
    const taken = new Map<string, number>();
    return records.filter(({ filter }) => {
      const generator = filter?.[0];
      const line = generator === undefined ? null : this.#getInfo(generator)?.line;
      if (line == null) return true;
      const before = taken.get(line) ?? 0;
      if (before >= (lineSlots[line] ?? 0)) return false;
      taken.set(line, before + 1);
      return true;
    });
  }
}

function count(types: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const type of types) counts.set(type, (counts.get(type) ?? 0) + 1);
  return counts;
}
