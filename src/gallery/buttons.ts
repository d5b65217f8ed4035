import type { Node } from '#engine/nodes/Node';
import { button, type ButtonOptions } from '#game/kit/pieces/buttons';
import { row } from '#game/kit/pieces/layouts';
import type { Click } from '#game/kit/pieces/pressable';

/** Buttons of the same look side by side. The keys of `clicks` are their texts. */
export const buttons = (
  { face, width = 200, ...place }: Pick<ButtonOptions, 'face' | 'width' | 'x' | 'y'>,
  clicks: Readonly<Record<string, Click>>,
): Node =>
  row(
    place,
    ...Object.entries(clicks).map(([words, click]) => button(words, { click, face, width, height: 92 })),
  );
