import type { Graphics } from 'pixi.js';
import { Mask } from '#engine/drawing/Mask';
import { type MaterialName, materials } from '#engine/drawing/materials';
import { ShapeMask } from '#engine/drawing/ShapeMask';
import { Sprite } from '#engine/drawing/Sprite';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { Step } from '#engine/runs/Step';
import { by, forever } from '#engine/runs/steps';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { screen } from '#engine/screen';
import { text } from '#game/kit/pieces/texts';
import type { Exhibit } from '../Exhibit';

const SIZE = 190;

/** A star with soft corners. */
class StarMask extends ShapeMask {
  protected override drawShape(shape: Graphics): void {
    const { width } = this.node;
    shape
      .clear()
      .star(0, 0, 5, width / 2, width / 4, Math.PI)
      .fill();
  }
}

/** Calls `show` repeatedly with values that change from 0 to 1 and back. */
const swing = (show: (share: number) => void): Step =>
  forever({ duration: 4, play: () => (time) => show((1 - Math.cos((time / 2) * Math.PI)) / 2) });

type Settings = (share: number, node: Node) => Readonly<Record<string, number | Vec2>>;

/** The node's position relative to the middle of the screen. */
function fromMiddle(node: Node): Vec2 {
  const { x, y } = node.toWorld();
  return { x: x - screen.visible.width / 2, y: y - screen.visible.height / 2 };
}

const sampleSettings: Readonly<Record<MaterialName, Settings>> = {
  'wave-show': (share, node) => ({ time: share * 0.25, offset: fromMiddle(node), scale: 4 }),
  'wave-hide': (share, node) => ({ time: (1 - share) * 0.25, offset: fromMiddle(node), scale: 4 }),
  rounded: (share) => ({ radius: (share * SIZE) / 2, size: { x: SIZE, y: SIZE } }),
  border: (share) => ({
    renderFrom: { x: share * 0.4, y: 0 },
    renderTo: { x: share * 0.4 + 0.6, y: 1 },
    gradientX: { x: 0.2, y: 0.2 },
  }),
  fader: (share, node) => {
    const { y } = node.toWorld();
    return { limits: { x: y - SIZE / 2 + share * 120, y: y + SIZE } };
  },
};

const landscape = (): Node =>
  picture('merge/images/entities/camera-photo/camera-photo-1', { width: SIZE, height: SIZE });

function withLook(name: MaterialName, settings: Settings): Node {
  const node = landscape();
  const sprite = node.need(Sprite);
  sprite.material = materials[name];
  node.run(
    swing((share) => {
      for (const [key, value] of Object.entries(settings(share, node))) sprite.material?.set(key, value);
    }),
  );
  return node;
}

function masked(mask: Part): Node {
  const turning = landscape();
  turning.scale = 1.4;
  turning.run(forever(by(8, { angle: 360 })));
  return tree('masked', { width: SIZE, height: SIZE }, mask, turning);
}

export const looks: Exhibit = {
  title: 'Looks',
  icon: 'merge/images/entities/tool-dye/tool-dye-5',
  hint: 'Materials on a picture, and masks of three shapes over a turning one.',
  build() {
    const shown: [string, Node][] = [
      ...(Object.keys(sampleSettings) as MaterialName[]).map((name): [string, Node] => [
        name,
        withLook(name, sampleSettings[name]),
      ]),
      ['rectangle', masked(has(Mask))],
      ['ellipse', masked(has(Mask, { type: 'ellipse' }))],
      ['own shape', masked(has(StarMask))],
    ];
    return tree(
      'looks',
      {},
      ...shown.map(([name, node], i) =>
        picture(
          'resources/common/card-cream',
          { x: ((i % 3) - 1) * 228, y: 300 - Math.floor(i / 3) * 290, width: 220, height: 270 },
          tree('look', { y: 22 }, node),
          text(name, { y: -100, size: 24 }),
        ),
      ),
    );
  },
};
