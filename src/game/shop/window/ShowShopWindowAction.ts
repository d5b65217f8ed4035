import { ScrollView } from '#engine/controls/ScrollView';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import { isDone } from '#framework/shop/purchaseActions';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { Sender } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { AdService } from '#platform/ads/AdService';
import { AdWatch } from '../AdWatch';
import { buyFromWindow, type SellingWindow } from '../buyFromWindow';
import type { GameOffer } from '../offers/createOfferFactory';
import type { Product } from '../offers/products';
import { UpdatableOffersMetaModule } from '../offers/UpdatableOffersMetaModule';
import type { Clerk, Department, DepartmentName, Shelf } from './Shelf';
import type { DepartmentsContent, ShopContent } from './shopLayout';

type Needed = {
  readonly content: DrawnLayout<ShopContent>;
  readonly footer: DrawnLayout<DepartmentsContent>;
};

interface Outcomes {
  buy: { offer: GameOffer };
  /** The player wants to replace the goods of the sale. */
  exchange: { product: Product };
  /** The player wants an explanation of an item. */
  itemInfo: { entityKey: string };
}

export interface ShowShopWindowOptions extends WindowActionOptions<Needed, Outcomes>, SellingWindow {
  readonly departments: readonly Department[];
  /** The department that is open first, if it has anything for the player. */
  readonly department?: DepartmentName;
  /** The only shelf that is shown until the player chooses a department. */
  readonly shelf?: Shelf['name'];
  readonly updatableOffers: UpdatableOffersMetaModule;
  readonly adService: Pick<AdService, 'events'>;
}

const tabSenders = {
  inApp: EventScreenActions.ShopInAppTab,
  inGame: EventScreenActions.ShopRubiesTab,
} as const satisfies Record<DepartmentName, Sender>;

/** Draws the shop again when it appears, when the screen is turned, and when the goods have changed. */
class GoodsWatch extends Component {
  offers!: UpdatableOffersMetaModule;
  draw!: () => void;

  override onEnable(): void {
    this.node.on('size', this.draw, this);
    this.offers.events.on(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED, this.draw, this);
    this.draw();
  }

  override onDisable(): void {
    this.node.off('size', this.draw, this);
    this.offers.events.remove(null, null, this);
  }
}

/** Opens the shop, unless it has nothing for the player yet. */
export class ShowShopWindowAction extends WindowAction<Needed, ShowShopWindowOptions> {
  #open = this.options.department;
  #shelf = this.options.shelf;

  override async run(): Promise<void> {
    if (this.#departments.length > 0) await super.run();
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { updatableOffers: offers, adService: ads } = this.options;
    const draw = () => this.#draw(window);
    window.node.addComponent(GoodsWatch, { offers, draw });
    window.node.addComponent(AdWatch, { ads, draw });
  }

  get #departments(): readonly Department[] {
    return this.options.departments.filter((department) => department.isOpen());
  }

  /** `before` is the position of the tab that the player has left. */
  #draw(window: WindowWith<Needed>, before?: number): void {
    const departments = this.#departments;
    const wanted = departments.findIndex(({ name }) => name === this.#open);
    const open = Math.max(0, wanted);
    window.getLayout('content').setContent({
      shelves: this.#shelvesOf(departments[open], window),
      hasTabs: departments.length > 1,
    });
    const enter = (name: DepartmentName) => {
      this.#open = name;
      this.#shelf = undefined;
      this.#draw(window, open);
      inBackground(window.node.need(ScrollView).scrollToPart({ x: 0, y: 1 }));
    };
    window.getLayout('footer').setContent({
      open,
      before,
      departments: departments.map(({ name, sign }) => ({
        sign,
        sender: tabSenders[name],
        click: () => enter(name),
      })),
    });
  }

  #shelvesOf(department: Department | undefined, window: WindowWith<Needed>): ShopContent['shelves'] {
    const { caller } = this.options;
    const clerk: Clerk = {
      buy: (offer, picture) => this.#buy(offer, picture, window),
      exchange: async (product) => void (await isDone(caller.run('exchange', { product }))),
      tidy: () => this.#draw(window),
      explain: (entityKey) => caller.run('itemInfo', { entityKey }),
    };
    const isShown = ({ name, cards }: Shelf) => cards.length > 0 && (!this.#shelf || name === this.#shelf);
    return department?.shelves(clerk).filter(isShown) ?? [];
  }

  async #buy(offer: GameOffer, picture: Node, window: WindowWith<Needed>): Promise<void> {
    const buy = () => this.options.caller.run('buy', { offer });
    if ((await buyFromWindow(offer, picture, buy, this.options)) && window.isValid) this.#draw(window);
  }
}
