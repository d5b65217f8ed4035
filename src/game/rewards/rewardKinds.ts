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
  /** Returns the path of the picture of such an item. */
  readonly picture: (name: string) => PicturePath;
  /** Whether it flies visibly to its counter. */
  readonly flies: boolean;
}

interface RewardKind extends ShownKind {
  /** Creates what gives it to the player. */
  readonly createHandler: (owners: RewardOwners) => RewardHandler;
}

const toItems = ({ userManager }: RewardOwners) => new UserItemRewardHandler(userManager);
const userItem = (spec: string) => (name: string) => `resources/user-items/${spec}/${name}` as const;

/** All about each kind of reward, by the spec of the item. */
export const rewardKinds: Readonly<Record<RewardType, RewardKind>> = {
  resources: { createHandler: toItems, picture: userItem('resources'), flies: true },
  entities: {
    createHandler: ({ entityPoolGetter }) => new EntityRewardHandler(entityPoolGetter),
    picture: itemPath,
    flies: true,
  },
  // They count what the shop offers, unseen.
  offers: { createHandler: toItems, picture: () => 'resources/offers/widgets/newbie', flies: false },
};

/** Whether a type in a document is one of them. */
export const isRewardType = (type: string): type is RewardType => Object.hasOwn(rewardKinds, type);

/** Includes what looks like a reward, but comes only with an order or an offer. */
export const shownKinds: Readonly<Record<RewardType | 'meta' | 'inventory', ShownKind>> = {
  ...rewardKinds,
  meta: { picture: userItem('meta'), flies: true },
  inventory: { picture: userItem('inventory'), flies: true },
};
