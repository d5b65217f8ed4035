import type { ReadyMade } from '#content/maps/readyMade';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { picture, tree } from '#engine/scenes/tree';
import { ObjectAnimationStateComponent } from '../motions/ObjectAnimationStateComponent';
import { ObjectStateHandler } from '../states/ObjectStateHandler';

/** The pictures of an object: first its ruined state, then one for each of its tasks. */
const looks = (drawing: string, colours: string, tasks = 1): readonly PicturePath[] => [
  `maps/tiles/${drawing}-0`,
  ...Array.from({ length: tasks }, (_, task) => `maps/tiles/${drawing}-${colours}-${task + 1}` as const),
];

/** The first picture is for state 1, the second for state 2, and so on. */
const objects: Readonly<Record<ReadyMade, readonly PicturePath[]>> = {
  gate: looks('lane/gate', 'green', 5),
  fountain: looks('fountain/greatFountain', 'green', 2),
  doggoBush: looks('garden/doggoBush', 'green', 2),
  anubis: looks('cellar/anubis', 'green'),
  pyramide: looks('cellar/pyramide', 'green'),
  metaChest: looks('cellar/chest', 'green'),
  egyptian_treasures: looks('cellar/treasures', 'green'),
  vase: looks('parlour/gluedVase', 'pink'),
  chandelier: looks('parlour/grandChandelier', 'pink'),
  fireplace: looks('parlour/screenedFireplace', 'pink', 2),
  vase_fireplace: looks('parlour/uglyVase', 'pink'),
  small_fountain: looks('rose_garden/fishFountain', 'green'),
};

/** All looks are in the same place. The first one is visible until the state changes. */
function build(name: string, pictures: readonly PicturePath[]): Node {
  const thing = tree(name);
  const handler = thing.addComponent(ObjectStateHandler);
  for (const [i, path] of pictures.entries()) {
    const look = picture(path, { anchorY: 0, active: i === 0 });
    thing.addChild(look);
    const motions = { stateEnter: 'VisibilityShineStars', stateExit: 'FadeBehind' } as const;
    handler.setHandleState(look.addComponent(ObjectAnimationStateComponent, motions), i + 1);
  }
  return thing;
}

for (const [name, pictures] of Object.entries(objects))
  definePrefab(`meta/objects/${name}`, () => build(name, pictures), pictures);
