import { shownKinds } from '#game/rewards/rewardKinds';
import type { ShownItem } from '#game/rewards/view/Prize';
import { contentOf, type GameOffer } from './createOfferFactory';

const isShown = (spec: string): spec is ShownItem['type'] =>
  Object.hasOwn(shownKinds, spec) && shownKinds[spec as ShownItem['type']].flies;

/** Returns the visible part of an offer. Tags and counters have no picture. */
export const visibleContentOf = (offer: GameOffer): readonly ShownItem[] =>
  (contentOf(offer)?.items ?? []).flatMap(({ spec: type, name, amount }) =>
    isShown(type) ? { type, name, amount } : [],
  );
