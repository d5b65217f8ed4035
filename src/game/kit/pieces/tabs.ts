import { colour } from '#content/palette';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { screen } from '#engine/screen';
import { EventComponent, type Sender } from '../buttons/EventComponent';
import { icon } from './pictures';
import { type Click, pressable } from './pressable';

export interface Tab {
  /** Path of its picture. */
  readonly sign: PicturePath;
  readonly click: Click;
  /** What pressing it is known as. */
  readonly sender: Sender;
}

/** Tabs along the lower edge of the screen; the open one is raised. */
export function tabs(open: number, ...list: readonly Tab[]): Node {
  const width = Math.min(720, screen.visible.width) / list.length;
  const each = ({ sign, click, sender }: Tab, i: number): Node => {
    const isOpen = i === open;
    const place = { x: (i - (list.length - 1) / 2) * width, y: isOpen ? 8 : -6, zIndex: isOpen ? 1 : 0 };
    return picture(
      `windows/tab-${isOpen ? 'on' : 'off'}`,
      { ...place, width: width - 8, height: 140 },
      pressable(click),
      has(EventComponent, { sender }),
      icon(sign, isOpen ? 100 : 84, { y: isOpen ? 4 : 8 }),
    );
  };
  const board = picture(
    'resources/common/white',
    { color: colour('woodDark') },
    aligned({ left: 0, right: 0, bottom: 0, top: 36 }),
  );
  return tree('tabs', { height: 128 }, aligned({ left: 0, right: 0, bottom: 0 }), board, ...list.map(each));
}
