import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, seq, to } from '#engine/runs/steps';
import { aligned, has, type Part, picture, tree } from '#engine/scenes/tree';
import { covering } from './layouts';
import { tiled } from './pictures';
import type { Click } from './pressable';
import { text, type Words } from './texts';

export interface CelebrationOptions {
  title: Words;
  /** Tells how to go on. */
  hint: Words;
  /** A tap anywhere. */
  click: Click;
}

/** Light, paper rain and a title over the whole screen; there is nothing to decide. */
export function celebration({ title, hint, click }: CelebrationOptions, ...parts: readonly Part[]): Node {
  const light = picture('windows/sunburst', { y: 150, width: 1700, height: 1700, opacity: 150 });
  light.run(forever(by(40, { angle: -360 })));
  const foot = text(hint, { size: 32, over: 'wood' });
  foot.run(
    forever(seq(to(0.9, { opacity: 180 }, easings.sineInOut), to(0.9, { opacity: 255 }, easings.sineInOut))),
  );
  return tree(
    'celebration',
    {},
    has(Button, { clicks: [click] }),
    covering,
    light,
    tiled('windows/confetti', { height: 900 }, aligned({ left: 0, right: 0, top: 0 })),
    picture(
      'windows/scroll-purple',
      { width: 640, y: 440 },
      text(title, { size: 60, over: 'purple', y: 12, width: 400, height: 76 }),
    ),
    ...parts,
    tree('foot', { width: 600, height: 40 }, aligned({ bottom: 120, centerX: 0 }), foot),
  );
}
