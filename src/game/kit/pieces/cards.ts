import type { Node } from '#engine/nodes/Node';
import { type Part, picture } from '#engine/scenes/tree';
import { pressable, type PressableOptions } from './pressable';

export type CardFace = 'cream' | 'sand' | 'gold' | 'green' | 'blue' | 'purple';

/** A card that groups parts. With `click`, the whole card is a button. */
export const card = (
  face: CardFace,
  { click, ...fields }: PressableOptions,
  ...parts: readonly Part[]
): Node => picture(`resources/common/card-${face}`, fields, ...(click ? [pressable(click)] : []), ...parts);
