import { colour } from '#content/palette';
import { ScreenCover } from '#engine/drawing/ScreenCover';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { has, picture, tree } from '#engine/scenes/tree';
import { button } from '../pieces/buttons';
import { covering } from '../pieces/layouts';
import { icon } from '../pieces/pictures';
import { text } from '../pieces/texts';
import { panel } from '../pieces/windowFrame';
import { LifeSize } from '../windows/LifeSize';
import { startAgain } from './startAgain';

export interface ReloadReason {
  readonly title: string;
  readonly message: string;
  /** The text of the button. */
  readonly answer: string;
}

/**
 * Covers the game when it cannot continue. The player can only start it again. The panel uses only pictures that the
 * first scene has loaded, since the network may be the problem.
 */
export function reloadPanel({ title, message, answer }: ReloadReason): Node {
  const night = picture('resources/common/white', { color: colour('dusk'), opacity: 0 }, covering);
  const body = panel(
    {},
    text(title, { size: 50 }),
    icon('resources/common/technician', 220),
    text(message, { size: 34, width: 520 }),
    button(answer, { click: startAgain, width: 320, face: 'blue' }),
  );
  const window = tree('window', { scale: 0.8 }, body, has(LifeSize, { body }));
  night.run(to(0.25, { opacity: 191 }));
  window.run(to(0.25, { scale: 1 }, easings.backOut));
  return tree('reload', {}, has(ScreenCover), has(TouchBlocker), night, window);
}
