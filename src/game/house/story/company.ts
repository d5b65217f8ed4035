import type { Dialog } from '#game/people/conversations/ConversationProvider';
import { HEROINE } from '../figures/heroine';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { MapPointResolver, StoryContext } from './StoryContext';

/** Who is to be seen together with a place. */
export interface Company {
  readonly people: readonly MapTarget[];
  /** How many lines the talk has, which covers the lower part of the screen. */
  readonly lines: number;
}

/** All who have something to say, and a point there. */
export const companyOf = (
  dialogs: readonly Dialog[],
  pointOf: (who: string) => MapTarget | null,
): Company => ({
  people: [...new Set(dialogs.map(({ speaker }) => speaker))].flatMap((who) => pointOf(who) ?? []),
  lines: dialogs.length,
});

/** While something changes, nobody speaks. */
export const companyAtWork = (points: MapPointResolver, context: StoryContext, path?: string): Company => {
  const heroine = points.resolve({ path, target: HEROINE }, context);
  return { people: heroine ? [heroine] : [], lines: 0 };
};
