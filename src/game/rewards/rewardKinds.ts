import type { IGetter } from '#core/getters/IGetter';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { ItemOwners } from '#framework/offers/itemOfferStates';
import { itemPath } from '#game/kit/pieces/itemPath';
import type { RewardType } from '#game/player/Reward';
import { EntityRewardHandler, type ItemStorage } from './EntityRewardHandler';
import type { RewardHandler } from './RewardsHandler';
import { UserItemRewardHandler } from './UserItemRewardHandler';

export interface RewardOwners {
  readonly userManager: ItemOwners;
  readonly entityPoolGetter: IGetter<ItemStorage>;
}

interface ShownKind {
  /** Returns the path of the picture for an item of this kind. */
  readonly picture: (name: string) => PicturePath;
  /** Whether the player sees it fly to its counter. */
  readonly flies: boolean;
}

interface RewardKind extends ShownKind {
  /** Creates the object that gives rewards of this kind to the player. */
  readonly createHandler: (owners: RewardOwners) => RewardHandler;
}

const toItems = ({ userManager }: RewardOwners) => new UserItemRewardHandler(userManager);
const userItem = (spec: string) => (name: string) => `resources/user-items/${spec}/${name}` as const;

/** The kinds of rewards, by the spec of their items. */
export const rewardKinds: Readonly<Record<RewardType, RewardKind>> = {
  resources: { createHandler: toItems, picture: userItem('resources'), flies: true },
  entities: {
    createHandler: ({ entityPoolGetter }) => new EntityRewardHandler(entityPoolGetter),
    picture: itemPath,
    flies: true,
  },
  // Offers are counters for the shop that the player does not see.
  offers: { createHandler: toItems, picture: () => 'resources/offers/widgets/newbie', flies: false },
};

/** Returns whether a type from a document is one of them. */
export const isRewardType = (type: string): type is RewardType => Object.hasOwn(rewardKinds, type);

/** Also contains two kinds of items that look like rewards, but can only be given by an order or an offer. */
export const shownKinds: Readonly<Record<RewardType | 'meta' | 'inventory', ShownKind>> = {
  ...rewardKinds,
  meta: { picture: userItem('meta'), flies: true },
  inventory: { picture: userItem('inventory'), flies: true },
};
