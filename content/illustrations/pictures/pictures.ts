import type { Pictures } from '../../art/Picture';
import { cleanGlasses } from '../../art/scenes/cleanGlasses';
import { theRailComes, theRailLeft } from '../../art/scenes/ferry';
import { fiveMinutes } from '../../art/scenes/fiveMinutes';
import { lampFromTheSea } from '../../art/scenes/lampFromTheSea';
import { nightReturn } from '../../art/scenes/nightReturn';
import { postcard } from '../../art/scenes/postcard';
import { redThread } from '../../art/scenes/redThread';
import { theEnd } from '../../art/scenes/theEnd';
import { toBeContinued } from '../../art/scenes/toBeContinued';
import { underTheClip } from '../../art/scenes/underTheClip';

/** These pictures are visible only for a short time, so they need fewer pixels. */
export const resolution = 1.25;

export const pictures: Pictures = {
  'clean-glasses': cleanGlasses,
  'night-return': nightReturn,
  'red-thread': redThread,
  'under-the-clip': underTheClip,
  'the-rail-left': theRailLeft,
  'lamp-from-the-sea': lampFromTheSea,
  postcard,
  'to-be-continued': toBeContinued,
  'the-rail-comes': theRailComes,
  'five-minutes': fiveMinutes,
  'the-end': theEnd,
};
