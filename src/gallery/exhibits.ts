import type { Exhibit } from './Exhibit';
import { board } from './exhibits/board';
import { clip } from './exhibits/clip';
import { controls } from './exhibits/controls';
import { cursor } from './exhibits/cursor';
import { kit } from './exhibits/kit';
import { labels } from './exhibits/labels';
import { layouts } from './exhibits/layouts';
import { looks } from './exhibits/looks';
import { map } from './exhibits/map';
import { motions } from './exhibits/motions';
import { nodes } from './exhibits/nodes';
import { particles } from './exhibits/particles';
import { scrolling } from './exhibits/scrolling';
import { skeleton } from './exhibits/skeleton';
import { sounds } from './exhibits/sounds';
import { talk } from './exhibits/talk';
import { tweens } from './exhibits/tweens';
import { window } from './exhibits/window';
import { windows } from './exhibits/windows';

/** All pages of the gallery by their address, such as `/gallery#board`. */
export const exhibits: Readonly<Record<string, Exhibit>> = {
  kit,
  board,
  map,
  nodes,
  tweens,
  motions,
  skeleton,
  clip,
  particles,
  labels,
  layouts,
  scrolling,
  window,
  windows,
  talk,
  cursor,
  controls,
  looks,
  sounds,
};
