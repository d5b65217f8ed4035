import { lit } from '../light';
import { gleam, slab } from '../modelled';
import { drawn, type Look, pile } from '../pile';
import type { Picture } from '../Picture';

// Two ways in which things that are not alike tell their order.

/** Of which stands are made, from the plain to the precious. */
const STUFFS = ['#b8743e', '#a89a8a', '#6f9ad2', '#ffc234'] as const;
const STEP = 11;

const step = (width: number, top: number, colour: string): string =>
  slab(48 - width / 2, top, width, STEP + 1, 2.5, lit(colour, 0.08), 0.3) +
  gleam(`M${52 - width / 2} ${top + 3} H${30 + width / 4}`, 2.2);

/** Each thing has a better stand than the one before it: one step, then two, then one of a finer stuff. */
export const onStands = (...looks: readonly Look[]): Picture[] =>
  looks.map((look, i) => {
    const colour = STUFFS[Math.floor(i / 2)];
    if (!colour) throw new Error(`No stand is left for thing: ${i + 1}`);
    const isHigh = i % 2 === 1;
    const foot = 95 - (isHigh ? 2 : 1) * STEP;
    const size = foot + 3;
    return pile(drawn(step(88, 95 - STEP, colour) + (isHigh ? step(66, foot, colour) : '')), [
      look,
      48,
      foot + 3 - size / 2,
      size,
    ]);
  });

/** Each thing has the one before it with it, small. */
export const inCompany = (first: Look, ...others: readonly Look[]): Look[] =>
  [first, ...others].map((look, i, all) => {
    const friend = all[i - 1];
    return friend ? pile([look, 53, 43, 84], [friend, 20, 76, 38]) : look;
  });
