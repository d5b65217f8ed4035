import { bundles } from '#engine/assets/bundles';
import type { PictureIn } from '#engine/assets/PicturePaths';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';

export type StoryScene = PictureIn<'illustrations/pictures'>;

/** A picture of the story. It is loaded only now, and its place stays empty until then. */
export function storyPicture(name: StoryScene, width: number): Node {
  const node = tree('scene', { width, height: width * 0.6 }, has(Sprite));
  const show = async () => {
    const frame = await (await bundles.open('illustrations')).load(`pictures/${name}`, 'texture');
    if (node.isValid) node.need(Sprite).frame = frame;
  };
  show().catch((error: unknown) => console.warn(`A window goes without its picture: ${name}`, error));
  return node;
}
