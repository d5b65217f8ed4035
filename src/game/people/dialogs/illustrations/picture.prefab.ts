import { materials } from '#engine/drawing/materials';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, picture, tree } from '#engine/scenes/tree';
import { AppearanceAnimationComponent } from '#game/kit/appearance/AppearanceAnimationComponent';
import { RoundedCornersComponent } from '#game/kit/masks/RoundedCornersComponent';
import { icon } from '#game/kit/pieces/pictures';
import { JellyJumpTweenComponent } from '#game/kit/tweens/TweenComponent';
import { fade, popUp } from '../chat/messages.prefab';

const RIM = 20;

/** Builds a framed picture of the story. Like a message of a chat, it has its origin at the upper edge. */
function framed(): Node {
  const [width, height] = [640, 400];
  return tree(
    'picture',
    { width, height, anchorY: 1 },
    // The first sprite gets the picture, so the frame must be added after it, although it is drawn before it.
    tree(
      'content',
      { width: width - 2 * RIM, height: height - 2 * RIM, y: -height / 2 },
      has(Sprite),
      has(RoundedCornersComponent, { radius: 18, material: materials.rounded }),
    ),
    picture('resources/common/card-cream', { width, height, y: -height / 2, zIndex: -1 }),
    icon(
      'resources/common/round-next',
      56,
      { x: width / 2 - 44, y: 44 - height },
      has(JellyJumpTweenComponent, { isLoop: true, runOnLoad: true }),
    ),
    has(AppearanceAnimationComponent, { showClip: popUp, hideClip: fade, hideOnLoad: true }),
  );
}

definePrefab('illustrations/picture', framed, ['resources/common']);
