import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { prizeOf } from '#game/rewards/view/Prize';
import type { CollectionContent } from './collectionLayout';

type Needed = { readonly content: DrawnLayout<CollectionContent> };

export interface ShowResourceCollectionWindowOptions extends WindowActionOptions<Needed> {
  readonly items: Pick<UserItemManager, 'getSpec'>;
}

/** Shows the pieces for stories that the player has made and not used yet. */
export class ShowResourceCollectionWindowAction extends WindowAction<
  Needed,
  ShowResourceCollectionWindowOptions
> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const items = this.options.items
      .getSpec(UserItemSpec.Meta)
      .map((item) => ({
        type: UserItemSpec.Meta,
        name: item.name,
        amount: item instanceof CountableUserItem ? item.amount : 1,
      }))
      .filter(({ amount }) => amount > 0);
    window.getLayout('content').setContent({ items: items.map(prizeOf) });
  }
}
