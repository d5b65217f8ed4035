import { Random } from '#core/random/Random';
import type { Filter } from '../Filter';
import type { RewardProps } from './RewardPack';

/**
 * Chooses among the groups of a pack, or among the items of a group. A random choice is the same for the same seed. This
 * base class keeps all.
 */
export class RewardFilter implements Filter<RewardProps> {
  filter<Entry extends RewardProps>(entries: readonly Entry[] = [], _seed?: string): readonly Entry[] {
    return entries;
  }
}

/** Draws entries by their weight, none of them twice. Without any weights, it shuffles them all. */
export class RewardRandomByWeightFilter extends RewardFilter {
  constructor(
    private readonly count = 1,
    private readonly seed?: string,
  ) {
    super();
  }

  override filter<Entry extends RewardProps>(
    entries: readonly Entry[] = [],
    seed = this.seed,
  ): readonly Entry[] {
    const random = new Random(seed);
    const candidates = entries.filter((entry) => Number.isInteger(entry.getProp('weight')));
    if (candidates.length === 0) return random.shuffle([...entries]);
    const drawn: Entry[] = [];
    while (drawn.length < this.count && candidates.length > 0)
      drawn.push(...candidates.splice(drawIndex(candidates, random), 1));
    return drawn;
  }
}

/** Without any weights, it is the first entry. */
function drawIndex(candidates: readonly RewardProps[], random: Random): number {
  const tickets = candidates.flatMap((entry, index) => {
    const weight = Number(entry.getProp('weight'));
    if (weight < 0) throw new Error(`Negative weight of a reward: ${weight}`);
    return Array<number>(weight).fill(index);
  });
  return random.shuffle(tickets).at(-1) ?? 0;
}
