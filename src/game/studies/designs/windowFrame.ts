import type { Node } from '#engine/nodes/Node';
import { column } from '#game/kit/pieces/layouts';
import { roof, type RoofOptions, wall } from '#game/kit/pieces/windowFrame';

export interface WindowOptions extends RoofOptions, Partial<Node> {
  drawer?: Node;
}

/** What the template "Common" gives a window of the game. */
export const windowFrame = ({ drawer: below, ...header }: WindowOptions, ...content: readonly Node[]): Node =>
  column({ gap: -48 }, roof(header), wall(...content), ...(below ? [below] : []));
