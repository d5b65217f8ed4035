import type { PartCounts } from '#board/tasks/Task';
import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import { energyCosts } from '#game/merge/energyCosts';
import { levelOf, lineOf, lockOf, type Sight } from './Sight';

/** By family: what gives items of it. */
const sources = new Map<string, Set<string>>();
for (const [type, { generator, generateOnRemove }] of Object.entries(MergeEntityConfig))
  for (const given of Object.keys({ ...generator?.entities, ...generateOnRemove }))
    sources.set(lineOf(given), (sources.get(lineOf(given)) ?? new Set()).add(type));

const costs = energyCosts(MergeEntityConfig, Object.keys(MergeEntityConfig));

/** The energy that it takes to make one; what cannot be made is without price. */
export const valueOf = (type: string): number => costs.get(type) ?? Infinity;

interface Goal {
  parts: PartCounts;
  /** The energy that it still takes. */
  work: number;
}

/** Who keeps everything for everyone soon has no room left. */
const ROOM_FOR_ALL = 5;

/** What the player is after. */
export class Wishes {
  /** How many of each type are not to be merged away. */
  readonly keep: ReadonlyMap<string, number>;
  readonly #sight: Sight;
  readonly #goals: readonly Goal[];

  constructor(sight: Sight) {
    const goals = goalsFor([...sight.orders.map(({ parts }) => parts), ...deliveries(sight)], sight);
    const hasRoom = sight.emptyCells.length >= ROOM_FOR_ALL;
    const keep = new Map<string, number>();
    for (const { parts } of hasRoom ? goals : goals.slice(0, 1))
      for (const [type, count] of Object.entries(parts))
        if (hasRoom || !isMissingMore(type, parts, sight)) keep.set(type, (keep.get(type) ?? 0) + count);
    this.keep = keep;
    this.#sight = sight;
    this.#goals = goals;
  }

  /** For the nearest goal first: the families that it takes, and those that lead to them. */
  get families(): ReadonlySet<string>[] {
    return this.#goals.map(
      ({ parts }) => new Set(Object.keys(parts).flatMap((type) => familiesFor(type, this.#sight))),
    );
  }

  /** For the nearest goal first: the types of generator that would help. */
  get sources(): ReadonlySet<string>[] {
    const sight = this.#sight;
    return [...this.#goals, ...goalsFor(webs(sight), sight)].flatMap(({ parts }) =>
      Object.entries(parts).flatMap(([type, count]) =>
        sight.ready(type).length < count ? sourcesOf(type, sight) : [],
      ),
    );
  }
}

/** Whether a greater item of the same family has to be made first: it takes the room. */
const isMissingMore = (type: string, parts: PartCounts, sight: Sight): boolean =>
  Object.entries(parts).some(
    ([other, count]) =>
      lineOf(other) === lineOf(type) && levelOf(other) > levelOf(type) && sight.ready(other).length < count,
  );

const goalsFor = (asked: readonly PartCounts[], sight: Sight): Goal[] =>
  asked
    .map((parts) => ({
      parts,
      work: Object.entries(parts).reduce((sum, [type, count]) => sum + workFor(type, count, sight), 0),
    }))
    .sort((a, b) => a.work - b.work);

const deliveries = ({ board }: Sight): PartCounts[] =>
  board.grid.placed('task').flatMap(({ component: { enable, task } }) => {
    if (!enable || !task) return [];
    const left = Object.entries(task.parts).map(
      ([part, count]) => [part, count - (task.state[part] ?? 0)] as const,
    );
    return [Object.fromEntries(left.filter(([, count]) => count > 0))];
  });

/** An equal item frees one from its web. */
const webs = ({ pieces }: Sight): PartCounts[] =>
  pieces.flatMap((piece) => (lockOf(piece) === 'web' ? [{ [piece.type]: 1 }] : []));

/** Beyond this, one thing leads to another for too long. */
const MAX_STEPS = 3;

function workFor(type: string, count: number, sight: Sight, step = 0): number {
  const missing = count - sight.ready(type).length;
  if (missing <= 0 || step > MAX_STEPS) return 0;
  const begun = (sight.families.get(lineOf(type)) ?? [])
    .filter((other) => levelOf(other) < levelOf(type))
    .reduce((sum, other) => sum + valueOf(other) * sight.byType.get(other)!.length, 0);
  const [source] = missingSources(type, sight);
  return Math.max(1, missing * valueOf(type) - begun) + (source ? workFor(source, 1, sight, step + 1) : 0);
}

function familiesFor(type: string, sight: Sight, step = 0): string[] {
  const [source] = missingSources(type, sight);
  return [lineOf(type), ...(source && step < MAX_STEPS ? familiesFor(source, sight, step + 1) : [])];
}

/** What gives the family; when the player has none of that, what leads to it. */
function sourcesOf(type: string, sight: Sight, step = 0): ReadonlySet<string>[] {
  const [source] = missingSources(type, sight);
  if (!source) return [sources.get(lineOf(type)) ?? new Set()];
  return step < MAX_STEPS ? sourcesOf(source, sight, step + 1) : [];
}

/** The types that would give the family, when the player has none of them. */
function missingSources(type: string, sight: Sight): string[] {
  const types = [...(sources.get(lineOf(type)) ?? [])];
  return types.some((source) => sight.byType.has(source)) ? [] : types;
}
