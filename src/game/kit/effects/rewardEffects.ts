import { bubbles, sparks, stars } from './effects.prefab';
import type { EffectTable } from './RewardVFXDecorator';

export const rewardEffects: EffectTable = {
  resources: {
    default: { trail: bubbles, fireworks: stars },
    experience: { fireworks: sparks },
  },
};
