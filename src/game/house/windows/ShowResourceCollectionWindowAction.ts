import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { drawWhileShown } from '#game/kit/windows/drawWhileShown';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { prizeOf } from '#game/rewards/view/Prize';
import type { CollectionContent } from './collectionLayout';

type Needed = { readonly content: DrawnLayout<CollectionContent> };

export interface ShowResourceCollectionWindowOptions extends WindowActionOptions<Needed> {
  readonly items: UserItemManager;
}

/** Shows the pieces for the house that the player has made but not used yet. */
export class ShowResourceCollectionWindowAction extends WindowAction<
  Needed,
  ShowResourceCollectionWindowOptions
> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { items } = this.options;
    const draw = () => window.getLayout('content').setContent({ items: this.#collected });
    const { EVENT_ADD, EVENT_CHANGE, EVENT_DELETE } = UserItemManager;
    drawWhileShown(window, draw, items, EVENT_ADD, EVENT_CHANGE, EVENT_DELETE);
  }

  get #collected(): CollectionContent['items'] {
    return this.options.items
      .getSpec(UserItemSpec.Meta)
      .map((item) => ({
        type: UserItemSpec.Meta,
        name: item.name,
        amount: item instanceof CountableUserItem ? item.amount : 1,
      }))
      .filter(({ amount }) => amount > 0)
      .map(prizeOf);
  }
}
