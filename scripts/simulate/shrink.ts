import type { Op } from './Op';
import { type Outcome, simulate } from './simulate';

/** Removes all events that are not necessary to break the same rule. */
export async function shrink(seed: number, outcome: Outcome): Promise<Outcome> {
  let shortest = outcome;
  const stillBreaks = async (ops: readonly Op[]) => {
    const next = await simulate({ seed, inputs: 0, ops });
    const isSame = next.broken?.rule === outcome.broken?.rule;
    if (isSame) shortest = next;
    return isSame;
  };
  for (let size = Math.ceil(outcome.done.length / 2); size >= 1; size = size > 1 ? Math.ceil(size / 2) : 0)
    for (let start = 0; start < shortest.done.length;) {
      const { done } = shortest;
      if (!(await stillBreaks([...done.slice(0, start), ...done.slice(start + size)]))) start += size;
    }
  return shortest;
}
