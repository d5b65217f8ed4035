import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { closeButton } from './buttons';
import { column, whenSized } from './layouts';
import type { Click } from './pressable';
import { text, type Words } from './texts';

/** The width of all windows. Their content has the width `CONTENT_WIDTH`. */
const WIDTH = 660;
export const CONTENT_WIDTH = 576;

/** Paddings of the body, because the header covers its top, and the rim is thick. */
const [TOP, BOTTOM] = [80, 52];

export interface RoofOptions {
  title: Words;
  /** Blue is for messages and questions, green for tasks and rewards, red for the board, and purple for events. */
  colour?: 'blue' | 'green' | 'red' | 'purple';
  /** Without this callback there is no close button, and the player has to answer. */
  close?: Click;
}

/** The header of a window. */
export const roof = ({ title, colour = 'blue', close }: RoofOptions, ...parts: readonly Part[]): Node =>
  picture(
    `windows/roof-${colour}`,
    { zIndex: 1 },
    has(TouchBlocker),
    text(title, { size: 50, over: colour, y: -10, width: 440, height: 66 }),
    ...(close ? [closeButton({ click: close, x: 302, y: 6 })] : []),
    ...parts,
  );

/** The body of a window. It is as high as the column of its content. */
export function wall(...content: readonly Node[]): Node {
  const inside = column({ gap: 24, width: WIDTH, y: (BOTTOM - TOP) / 2 }, ...content);
  const body = picture('windows/wall', { width: WIDTH }, has(TouchBlocker), inside);
  whenSized(inside, () => (body.height = TOP + inside.height + BOTTOM));
  return body;
}

/** A body without a separate header. It uses only pictures that the first scene has loaded. */
export function panel(fields: Partial<Node>, ...content: readonly Node[]): Node {
  const inside = column({ gap: 28, y: 6 }, ...content);
  const body = picture('resources/common/panel', { width: 620, ...fields }, has(TouchBlocker), inside);
  whenSized(inside, () => (body.height = inside.height + 96));
  return body;
}

/** A panel below a window, for less important content. */
export const drawer = (height: number, ...parts: readonly Part[]): Node =>
  picture(
    'windows/drawer',
    { width: WIDTH - 64, height: height + 48, zIndex: -1 },
    has(TouchBlocker),
    tree('front', { y: -20 }, ...parts),
  );
