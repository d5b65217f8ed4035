import { colour } from '#content/palette';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, destroySelf, forever, seq, to } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import { has, picture, tree } from '#engine/scenes/tree';
import { button } from '#game/kit/buttons';
import { covering } from '#game/kit/layouts';
import { item } from '#game/kit/pictures';
import { text } from '#game/kit/texts';
import { CONTENT_WIDTH, windowFrame } from '#game/kit/windowFrame';
import type { Exhibit } from '../Exhibit';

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
    covering,
  );
  const panel = windowFrame(
    { title: 'A parcel', close, y: 130, scale: 0.3 },
    text('The page is dark and deaf, all but the parcel below.', { width: CONTENT_WIDTH }),
    button('Very well', { click: close }),
  );
  const hand = picture('resources/common/hand', { x: 44, y: -76 });
  hand.run(forever(seq(by(0.4, { y: 16 }, easings.sineInOut), by(0.4, { y: -16 }, easings.sineInOut))));
  lifted.addChild(hand);
  lifted.group = 'highlight';
  lifted.on('touch-end', close);
  const windows = tree('windows', {}, covering, dim, panel);
  scenes.current.child('Canvas').addChild(windows);
  dim.run(to(0.25, { opacity: 170 }));
  panel.run(to(0.35, { scale: 1 }, easings.backOut));
}

export const window: Exhibit = {
  title: 'Window',
  icon: 'resources/common/hand',
  hint: 'A window takes every touch around it. What is highlighted stays bright and can be touched.',
  build() {
    const parcels = [1, 2, 3].map((level) =>
      item(`shipping-box-${level}`, 150, { x: (level - 2) * 190, y: -250 }),
    );
    return tree(
      'window',
      {},
      ...parcels,
      button('Open', { click: () => open(parcels[1]!), y: 60, width: 260 }),
    );
  },
};
