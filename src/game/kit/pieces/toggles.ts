import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { type Part, picture } from '#engine/scenes/tree';
import { ignoresDoubleTaps } from '../buttons/DoubleTapFilter';
import { card } from './cards';
import { exchangePicture, icon } from './pictures';
import { text, type Words } from './texts';

const lever = (isOn: boolean): PicturePath => `resources/common/toggle-${isOn ? 'on' : 'off'}`;

export interface ToggleOptions {
  words: Words;
  /** The path of the picture beside the switch. */
  sign: PicturePath;
  isOn: boolean;
  change: (isOn: boolean) => unknown;
}

/** A card with a switch. The player can tap anywhere on the card. */
export function toggleCard({ words, sign, isOn, change }: ToggleOptions, ...parts: readonly Part[]): Node {
  const knob = picture(lever(isOn), { x: 58, y: -22 });
  const click = () => {
    isOn = !isOn;
    exchangePicture(knob, lever(isOn));
    change(isOn);
  };
  return card(
    'cream',
    { width: 280, height: 168, click },
    icon(sign, 76, { x: -78, y: -22 }),
    knob,
    text(words, { size: 32, y: 50 }),
    // The second tap of a double tap would undo the first.
    ignoresDoubleTaps,
    ...parts,
  );
}
