import type { Dialog } from '#game/people/conversations/ConversationProvider';
import { HEROINE } from '../figures/heroine';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { MapPointResolver, StoryContext } from './StoryContext';

/** The people whom the camera shows together with a place. */
export interface Company {
  readonly people: readonly MapTarget[];
  /** The number of lines in the talk, which covers the lower part of the screen. */
  readonly lines: number;
}

/** Returns all speakers who have a point at the place. */
export const companyOf = (
  dialogs: readonly Dialog[],
  pointOf: (who: string) => MapTarget | null,
): Company => ({
  people: [...new Set(dialogs.map(({ speaker }) => speaker))].flatMap((who) => pointOf(who) ?? []),
  lines: dialogs.length,
});

/** Returns only the heroine, and no lines, since nobody speaks while an object changes. */
export const companyAtWork = (points: MapPointResolver, context: StoryContext, path?: string): Company => {
  const heroine = points.resolve({ path, target: HEROINE }, context);
  return { people: heroine ? [heroine] : [], lines: 0 };
};
