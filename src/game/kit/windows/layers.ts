import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { WindowController } from '#framework/ui/windows/WindowController';
import { BackdropManagerComponent } from './BackdropManagerComponent';
import { WindowManagerComponent } from './WindowManagerComponent';

/** The height for which windows are drawn. */
const ROOM = 1280;

/**
 * The top layers of every scene. The backdrop, whose opacity is in percent, lies above the windows: the one that is seen
 * is lifted out of it, and can be darkened like everything else.
 */
export const windowLayers = (nodeOpacity = 55): readonly [windows: Node, backdrop: Node] => [
  tree(
    'windows',
    {},
    has(WindowController, { fitTarget: true, leastHeight: ROOM }),
    has(WindowManagerComponent),
  ),
  picture(
    'resources/common/white',
    { name: 'backdrop', color: colour('dusk') },
    has(BackdropController, { nodeOpacity }),
    has(BackdropManagerComponent),
  ),
];
