import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { WindowController } from '#framework/ui/windows/WindowController';
import { BackdropManagerComponent } from './BackdropManagerComponent';
import { WindowManagerComponent } from './WindowManagerComponent';

/** The height for which windows are drawn. */
const ROOM = 1280;

/** What every scene has above all else on its canvas: the dim layer and, on it, the windows. */
export const windowLayers = (): readonly Node[] => [
  picture(
    'resources/common/white',
    { name: 'backdrop', color: colour('dusk') },
    // Whoever talks about the scene wants it to be seen.
    has(BackdropController, { nodeOpacity: 55 }),
    has(BackdropManagerComponent),
  ),
  tree(
    'windows',
    {},
    has(WindowController, { fitTarget: true, leastHeight: ROOM }),
    has(WindowManagerComponent),
  ),
];
