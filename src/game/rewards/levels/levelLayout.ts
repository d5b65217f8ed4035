import { bar } from '#game/kit/pieces/bars';
import { row } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { rewardCard } from '../view/rewardCard';
import type { UserLevelInfo } from './UserLevelMetaModule';

export type LevelContent = UserLevelInfo['current'];

/** The progress to the next level, and its rewards. */
export const levelLayout = drawnLayout<LevelContent>(
  'windows/layouts/level',
  ({ level, experience, maxExperience, rewards }) => {
    const isLast = !Number.isFinite(maxExperience);
    return [
      icon(signs.level, 200, {}, text(String(level), { size: 92, over: 'blue' })),
      ...(isLast
        ? []
        : [
            bar(experience / maxExperience, {
              face: 'blue',
              words: `${experience} / ${maxExperience}`,
              width: 420,
            }),
          ]),
      text({ key: 'level_info_hint' }, { size: 30, width: CONTENT_WIDTH - 40 }),
      row({ gap: 20 }, ...rewards.map(rewardCard)),
    ];
  },
);
