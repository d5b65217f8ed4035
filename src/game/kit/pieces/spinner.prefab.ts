import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, picture } from '#engine/scenes/tree';
import { IconComponent } from '#framework/ui/IconComponent';
import { IconSpinnerComponent } from '#framework/ui/IconSpinnerComponent';

const FOLDER = 'resources/transition';

/** A flower that rotates while the player has to wait. */
export function spinner(fields: Partial<Node> = {}): Node {
  const blossom = picture(`${FOLDER}/blossom`, { y: 7 });
  const iconComponent = blossom.addComponent(IconComponent, { iconSprite: blossom.getComponent(Sprite) });
  return picture(
    `${FOLDER}/plate`,
    { name: 'spinner', ...fields },
    blossom,
    has(IconSpinnerComponent, { iconComponent }),
  );
}

/** A spinner that rotates from the beginning. */
export function turningSpinner(): Node {
  const node = spinner();
  void node.need(IconSpinnerComponent).show();
  return node;
}

definePrefab('resources/screen-locker/spinner', spinner, [FOLDER]);
