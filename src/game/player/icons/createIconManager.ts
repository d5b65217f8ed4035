import { IconManager, SpriteFrameBuilder, type SpriteFrameSource } from '#game/kit/icons/IconManager';
import { itemFile } from '#game/kit/pieces/itemPath';
import { UserItemSpec } from '../UserItemConfig';

declare module '#core/di/Services' {
  interface Services {
    IconBuilder: IconManager;
  }
}

/** Types of icons that are not specs of user items. */
const IconType = {
  Task: 'task',
  Offer: 'offer',
  Common: 'common',
  Tab: 'tab',
  OfferIllustration: 'offerIllustration',
  OfferWidget: 'offerWidget',
} as const;
export type IconType = (typeof IconType)[keyof typeof IconType];

const resources = (basePath: string): SpriteFrameSource =>
  new SpriteFrameBuilder({ bundle: 'resources', basePath });

/** Finds the pictures of board items. Their name is the type of the item, such as "coin-3". */
function boardItems(): SpriteFrameSource {
  const pictures = new SpriteFrameBuilder({ bundle: 'merge', basePath: 'images/entities' });
  return { create: (name) => pictures.create(itemFile(name)) };
}

export const createIconManager = (): IconManager =>
  new IconManager({
    [UserItemSpec.Resources]: resources('user-items/resources'),
    [UserItemSpec.Meta]: resources('user-items/meta'),
    [UserItemSpec.Entities]: boardItems(),
    [UserItemSpec.Inventory]: resources('user-items/inventory'),
    [IconType.Offer]: resources('offers'),
    [IconType.OfferIllustration]: resources('offers/illustrations'),
    [IconType.OfferWidget]: resources('offers/widgets'),
    [IconType.Task]: resources('task'),
    [IconType.Common]: resources('common'),
    [IconType.Tab]: resources('tabs/icons'),
  } satisfies Record<string, SpriteFrameSource>);
