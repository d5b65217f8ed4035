import { bar } from '../../kit/bars';
import { row } from '../../kit/layouts';
import { icon } from '../../kit/pictures';
import { signs } from '../../kit/signs';
import { text } from '../../kit/texts';
import { CONTENT_WIDTH } from '../../kit/windowFrame';
import type { UserLevelInfo } from '../../levels/UserLevelMetaModule';
import { rewardCard } from '../rewardCard';
import { drawnLayout } from '../templates/drawnLayout';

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
              words: `${experience}/${maxExperience}`,
              width: 420,
            }),
          ]),
      text({ key: 'level_info_hint' }, { size: 30, width: CONTENT_WIDTH - 40 }),
      row({ gap: 20 }, ...rewards.map(rewardCard)),
    ];
  },
);
