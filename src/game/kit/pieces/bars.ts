import { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture } from '#engine/scenes/tree';
import { shrunkInto } from './layouts';
import { text, type Words } from './texts';

/** The width of the rim around the filling. */
const RIM = 5;

export interface BarOptions extends Partial<Node> {
  face?: 'green' | 'gold' | 'purple' | 'blue';
  words?: Words;
}

/** A progress bar for values from 0 to 1. Its filling follows its width. */
export function bar(progress: number, options: BarOptions = {}, ...parts: readonly Part[]): Node {
  const { face = 'green', words, width = 400, height = 46, ...fields } = options;
  const filling = picture(`resources/common/bar-${face}`, {
    anchorX: 0,
    height: height - 2 * RIM,
  });
  const meter = picture(
    'resources/common/bar-back',
    { width, height, ...fields },
    filling,
    has(ProgressBar, { bar: filling, progress }),
    ...(words !== undefined ? [text(words, { size: 27, over: 'wood' }, shrunkInto(width - 4 * RIM))] : []),
    ...parts,
  );
  const fit = () => {
    filling.x = RIM - meter.width / 2;
    meter.need(ProgressBar).totalLength = meter.width - 2 * RIM;
  };
  meter.on('size', fit);
  fit();
  return meter;
}
