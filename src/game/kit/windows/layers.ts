import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { WindowController } from '#framework/ui/windows/WindowController';
import { BackdropManagerComponent } from './BackdropManagerComponent';
import { WindowManagerComponent } from './WindowManagerComponent';

/** The height of the screen for which windows are designed. */
const ROOM = 1280;

/**
 * The top layers of every scene. The backdrop is above the windows. The front window is lifted above it, so that it can
 * also be covered by the backdrop. `nodeOpacity` is in percent.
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
