import { type Colour, colour } from '#content/palette';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture, tree } from '#engine/scenes/tree';

type Fields = Partial<Node>;

/** A board item: "coin-3". */
export function item(name: string, fields?: Fields, ...parts: readonly Part[]): Node {
  const family = name.slice(0, name.lastIndexOf('-'));
  return picture(`merge/images/entities/${family}/${name}`, fields, ...parts);
}

export interface TextFields extends Fields {
  size?: number;
  ink?: Colour;
}

export function text(string: string, { size = 30, ink = 'ink', ...fields }: TextFields = {}): Node {
  return tree('text', { color: colour(ink), ...fields }, has(Label, { fontSize: size, string }));
}

export type ButtonColour = 'green' | 'orange' | 'blue' | 'red' | 'grey';

export function button(
  name: string,
  click: () => unknown,
  { face = 'green', ...fields }: Fields & { face?: ButtonColour } = {},
): Node {
  const size = { width: 200, height: 88, ...fields };
  return picture(
    `resources/common/button-${face}`,
    size,
    has(Button, { clicks: [click] }),
    text(name, { ink: 'white', y: 6 }),
  );
}

/** Buttons side by side, their middle at the given place. */
export function buttons(
  fields: Fields & { face?: ButtonColour },
  list: Readonly<Record<string, () => unknown>>,
): Node {
  const { face, width = 200, ...place } = fields;
  const names = Object.entries(list);
  const step = width + 16;
  return tree(
    'buttons',
    place,
    ...names.map(([name, click], i) =>
      button(name, click, { face, width, x: (i - (names.length - 1) / 2) * step }),
    ),
  );
}
