import { inBackground } from '#framework/inBackground';
import type { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { buyFromWindow, type SellingWindow } from '../buyFromWindow';
import type { GameOffer } from '../offers/createOfferFactory';
import type { PackId } from '../offers/OffersConfig';
import { PackEnd } from './PackEnd';
import type { PackContent } from './packLayout';
import type { PackKind, Packs } from './Packs';

type Needed = {
  readonly header: HeaderWindowLayoutComponent;
  readonly content: DrawnLayout<PackContent>;
};

interface Outcomes {
  buy: { offer: GameOffer };
  /** The player has closed the window without a purchase. */
  leave: null;
}

export interface ShowPackWindowOptions extends WindowActionOptions<Needed, Outcomes>, SellingWindow {
  readonly packs: Packs;
  readonly kind: PackKind;
  /** The default is the first available offer. */
  readonly offerId?: PackId;
  /** Called when the window opens, to mark the offer as seen. */
  readonly onSeen?: () => void;
}

/** Shows an offer for money that is available for a limited time. Does nothing if the offer has ended. */
export class ShowPackWindowAction extends WindowAction<Needed, ShowPackWindowOptions> {
  override async run(): Promise<void> {
    if (this.#pack) await super.run();
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { caller, onSeen } = this.options;
    const pack = this.#pack;
    if (!pack) return;
    onSeen?.();
    const { offer, title, getTime } = pack;
    const content = window.getLayout('content');
    let isBought = false;
    const buy = async () => {
      const pay = () => caller.run('buy', { offer });
      const { children: cards } = content.node.child('prizes');
      const bought = await buyFromWindow(offer, window.node, pay, this.options, cards);
      if (!bought) return;
      isBought = true;
      await bought.arrival;
      await this.closeWindow(window);
    };
    window.getLayout('header').setTitle(title);
    content.setContent({ pack, buy });
    window.events.once(WindowComponent.EVENT_CLOSE, () => {
      // A player who has bought the pack may also close the window, while the goods are still flying.
      if (!isBought) inBackground(caller.run('leave'));
    });
    window.node.addComponent(PackEnd, { getTime, onEnd: () => inBackground(this.closeWindow(window)) });
  }

  get #pack() {
    const { packs, kind, offerId } = this.options;
    return packs.get(kind).find(({ offer }) => !offerId || offer.id === offerId);
  }
}
