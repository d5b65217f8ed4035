import type { PartCounts } from '#board/tasks/Task';
import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import { energyCosts } from '#game/merge/energyCosts';
import { levelOf, lineOf, lockOf, type Sight } from './Sight';

/** By family: what gives items of it. */
const sources = new Map<string, Set<string>>();
for (const [type, { generator }] of Object.entries(MergeEntityConfig))
  for (const given of Object.keys(generator?.entities ?? {}))
    sources.set(lineOf(given), (sources.get(lineOf(given)) ?? new Set()).add(type));

const costs = energyCosts(MergeEntityConfig, Object.keys(MergeEntityConfig));

/** The energy that it takes to make one; what cannot be made is without price. */
export const valueOf = (type: string): number => costs.get(type) ?? Infinity;

/** In items of level 1. */
const worth = (type: string): number => 2 ** (levelOf(type) - 1);

interface Goal {
  parts: PartCounts;
  /** What is still missing, in items of level 1. */
  work: number;
}

/** Who keeps everything for everyone soon has no room left. */
const ROOM_FOR_ALL = 5;

/** What the player is after. */
export class Wishes {
  /** How many of each type are not to be merged away. */
  readonly keep: ReadonlyMap<string, number>;
  /** The families that the nearest goal is made of. */
  readonly focus: ReadonlySet<string>;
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
    this.focus = new Set(Object.keys(goals[0]?.parts ?? {}).map(lineOf));
    this.#sight = sight;
    this.#goals = goals;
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
  asked.map((parts) => ({ parts, work: workFor(parts, sight) })).sort((a, b) => a.work - b.work);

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

function workFor(parts: PartCounts, sight: Sight): number {
  let work = 0;
  for (const [type, count] of Object.entries(parts)) {
    const missing = count - sight.ready(type).length;
    if (missing <= 0) continue;
    const begun = (sight.families.get(lineOf(type)) ?? [])
      .filter((other) => levelOf(other) < levelOf(type))
      .reduce((sum, other) => sum + worth(other) * sight.byType.get(other)!.length, 0);
    work += Math.max(1, missing * worth(type) - begun);
  }
  return work;
}

/** What gives the family; when the player has none of that, what leads to it. */
function sourcesOf(type: string, sight: Sight, steps = 0): ReadonlySet<string>[] {
  const direct = sources.get(lineOf(type));
  if (!direct || steps > 2) return [];
  const [first] = direct;
  return [...direct].some((source) => sight.byType.has(source)) || !first
    ? [direct]
    : sourcesOf(first, sight, steps + 1);
}
