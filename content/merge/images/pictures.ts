import * as board from '../../art/board';
import { emoji } from '../../art/emoji';
import * as ui from '../../art/interface';
import type { Picture, Pictures } from '../../art/Picture';
import { shadowed } from '../../art/shapes';
import { drawnItems } from '../drawnItems';
import { items } from '../items';

/** Items lie on a light ground: a fine shadow lifts the pale ones off it. */
const lifted = (picture: Picture): Picture => ({
  ...picture,
  svg: shadowed(picture.svg, { drop: 1.2, blur: 1, strength: 0.4 }),
});

const families = Object.entries({
  ...drawnItems,
  ...Object.fromEntries(
    Object.entries(items).map(([family, line]) => [family, line.map((words) => emoji(words))]),
  ),
});

/** Everything the board draws, on one atlas page: the board then needs few draw calls. */
export const pictures: Pictures = {
  ...Object.fromEntries(
    families.flatMap(([family, line]) =>
      line.map((picture, i) => [`entities/${family}/${family}-${i + 1}`, lifted(picture)]),
    ),
  ),
  'entities/cloud/cloud-1': board.cloud,

  'board/frame': board.boardFrame,
  'board/cell-0': board.cell('light'),
  'board/cell-1': board.cell('dark'),
  'board/selection': board.selection,
  'board/web': board.web,
  ...Object.fromEntries(board.boxWebs.map((web, i) => [`board/box-web-${i}`, web])),
  'board/bubble': board.bubble,
  'board/glow': ui.glow,
  'board/arrow': board.arrow,
  'board/check': board.check,
  'board/lock': board.lock,
  'board/lightning': emoji('high-voltage', 32),
  'board/attention': ui.badge('red'),
  'board/max-level': emoji('crown', 32),
  'board/level': ui.badge('blue'),
  'board/sparkle': ui.star('gold'),
  'board/puff': board.puff,
  'board/bar-back': ui.barBack,
  'board/bar-green': ui.barFill('green'),
  'board/bar-gold': ui.barFill('gold'),
};

/** A cell is about 96 units wide: 144 pixels, which a phone 1080 pixels wide shows one to one. */
export const resolution = 1.5;
