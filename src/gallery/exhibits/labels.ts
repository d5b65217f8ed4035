import { colour } from '#content/palette';
import { Label } from '#engine/drawing/Label';
import { LabelOutline } from '#engine/drawing/LabelOutline';
import type { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { text } from '#game/kit/pieces/texts';
import type { Exhibit } from '../Exhibit';

const ROWS = [
  { overflow: 'shrink', y: 330, string: 'A label that shrinks until its whole text fits' },
  { overflow: 'shrink', y: 215, string: 'Уютный дом, где всё на своих местах' },
  { overflow: 'clamp', y: 100, string: 'A label that is cut off where its box ends' },
  {
    overflow: 'resizeHeight',
    y: -140,
    string: 'A label that keeps its size and grows downwards, line by line',
  },
] as const;

const [NARROWEST, WIDEST] = [260, 620];

export const labels: Exhibit = {
  title: 'Labels',
  icon: 'resources/common/tasks',
  hint: 'Drag the round handle: the boxes change their width.',
  build() {
    const boxes = ROWS.map(({ overflow, string, y }) => {
      const label = tree(
        'label',
        { color: colour('ink'), width: 380, height: 70 },
        has(Label, { string, overflow, fontSize: 36, lineHeight: 42 }),
      );
      return { box: picture('resources/common/inset', { y, width: 420, height: 100 }, label), label };
    });
    const handle = picture('resources/common/round-menu', { y: -400, angle: 90 });
    const resize = () => {
      const width = 2 * handle.x;
      for (const { box, label } of boxes) {
        box.width = width;
        label.width = width - 40;
      }
    };
    for (const { box, label } of boxes)
      label.on('size', () => (box.height = Math.max(100, label.height + 30)));
    handle.on('position', resize);
    handle.on('touch-start', () => handle.stopRuns());
    handle.on('touch-move', ({ touch }: TouchEvent) => {
      handle.x = Math.max(NARROWEST / 2, Math.min(WIDEST / 2, handle.x + touch.delta.x));
    });
    handle.x = NARROWEST / 2;
    handle.run(to(2, { x: 250 }, easings.sineInOut));
    const headline: Node = text('Outlined', { y: 440, size: 64, color: colour('gold') });
    headline.addComponent(LabelOutline, { color: colour('woodDark'), width: 8 });
    return tree('labels', {}, headline, ...boxes.map(({ box }) => box), handle);
  },
};
