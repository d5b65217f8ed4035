import { colour } from '#content/palette';
import { Button } from '#engine/controls/Button';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, destroySelf, forever, seq, to } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import type { Exhibit } from '../Exhibit';
import { button, item, text } from '../pieces';

const EDGES = { left: 0, right: 0, top: 0, bottom: 0 };

/** A window over a dim layer, above the whole page. One node of the page shines through until it is closed. */
function open(lifted: Node): void {
  const close = () => {
    lifted.group = 'default';
    lifted.off('touch-end', close);
    hand.destroy();
    panel.run(to(0.2, { scale: 0 }, easings.backIn));
    windows.run(seq(to(0.25, { opacity: 0 }), destroySelf()));
  };
  const dim = picture(
    'resources/common/white',
    { color: colour('ink'), opacity: 0 },
    has(TouchBlocker),
    aligned(EDGES),
  );
  const panel = picture(
    'resources/common/panel',
    { y: 130, width: 560, height: 420, scale: 0.3 },
    has(TouchBlocker),
    picture(
      'resources/common/ribbon-red',
      { y: 196, width: 420 },
      text('A parcel', { size: 42, ink: 'white', y: 8 }),
    ),
    picture('resources/common/round-close', { x: 250, y: 180 }, has(Button, { clicks: [close] })),
    text('The page is dark and deaf,', { y: 70 }),
    text('all but the parcel below.', { y: 28 }),
    button('Very well', close, { y: -110, width: 260 }),
  );
  const hand = picture('resources/common/hand', { x: 44, y: -76 });
  hand.run(forever(seq(by(0.4, { y: 16 }, easings.sineInOut), by(0.4, { y: -16 }, easings.sineInOut))));
  lifted.addChild(hand);
  lifted.group = 'highlight';
  lifted.on('touch-end', close);
  const windows = tree('windows', {}, aligned(EDGES), dim, panel);
  scenes.find('Canvas')!.addChild(windows);
  dim.run(to(0.25, { opacity: 170 }));
  panel.run(to(0.35, { scale: 1 }, easings.backOut));
}

export const window: Exhibit = {
  title: 'Window',
  icon: 'resources/common/hand',
  hint: 'A window takes every touch around it. What is highlighted stays bright and can be touched.',
  build() {
    const parcels = [1, 2, 3].map((level) =>
      item(`shipping-box-${level}`, { x: (level - 2) * 190, y: -250, width: 150, height: 150 }),
    );
    return tree(
      'window',
      {},
      ...parcels,
      button('Open', () => open(parcels[1]!), { y: 60, width: 260 }),
    );
  },
};
