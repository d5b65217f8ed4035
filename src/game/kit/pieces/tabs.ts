import { colour } from '#content/palette';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { seq, to } from '#engine/runs/steps';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { screen } from '#engine/screen';
import { EventComponent, type Sender } from '../buttons/EventComponent';
import { icon } from './pictures';
import { type Click, pressable } from './pressable';

export interface Tab {
  /** The path of the tab's picture. */
  readonly sign: PicturePath;
  readonly click: Click;
  /** The name of the tab for sounds and analytics. */
  readonly sender: Sender;
}

export interface TabBarOptions {
  /** The position of the open tab, which is drawn higher than the others. */
  readonly open: number;
  /** The position of the tab that was open before. If it is another one, both tabs move. */
  readonly before?: number;
  /** Whether the tabs are at the left edge of the screen instead of the lower one. */
  readonly isUpright?: boolean;
}

const HEIGHT = 128;

const stretch = (scaleY: number) => seq(to(0.15, { scaleY }), to(0.15, { scaleY: 1 }));

/** Tabs along an edge of the screen. */
export function tabs(
  { open, before = open, isUpright = false }: TabBarOptions,
  ...list: readonly Tab[]
): Node {
  const { width, height } = screen.visible;
  const length = isUpright ? height : width;
  const room = Math.min(720, length) / list.length;
  const each = ({ sign, click, sender }: Tab, i: number): Node => {
    const isOpen = i === open;
    const place = { x: (i - (list.length - 1) / 2) * room, y: isOpen ? 8 : -6, zIndex: isOpen ? 1 : 0 };
    const tab = picture(
      `windows/tab-${isOpen ? 'on' : 'off'}`,
      { ...place, width: room - 8, height: 140 },
      pressable(click),
      has(EventComponent, { sender }),
      icon(sign, isOpen ? 100 : 84, { y: isOpen ? 4 : 8, angle: isUpright ? 90 : 0 }),
    );
    if (before !== open && (isOpen || i === before)) tab.run(stretch(isOpen ? 1.1 : 0.95));
    return tab;
  };
  const board = picture(
    'resources/common/white',
    { color: colour('woodDark') },
    aligned({ left: 0, right: 0, bottom: 0, top: 36 }),
  );
  const parts = [board, ...list.map(each)];
  if (!isUpright)
    return tree('tabs', { height: HEIGHT }, aligned({ left: 0, right: 0, bottom: 0 }), ...parts);
  const turned = tree('turned', { width: length, height: HEIGHT, angle: -90 }, ...parts);
  return tree('tabs', { width: HEIGHT }, aligned({ left: 0, top: 0, bottom: 0 }), turned);
}
