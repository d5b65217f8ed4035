import type { Node } from '#engine/nodes/Node';
import { type Part, picture } from '#engine/scenes/tree';
import { pressable, type PressableOptions } from './pressable';

export type CardFace = 'cream' | 'sand' | 'gold' | 'green' | 'blue' | 'purple';

/** A ground for what belongs together; given a click, it can be pressed as a whole. */
export const card = (
  face: CardFace,
  { click, ...fields }: PressableOptions,
  ...parts: readonly Part[]
): Node => picture(`resources/common/card-${face}`, fields, ...(click ? [pressable(click)] : []), ...parts);
