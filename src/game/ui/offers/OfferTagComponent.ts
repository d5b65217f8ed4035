import type { Texture } from 'pixi.js';
import { Inject } from '#core/di/Inject';
import type { Label } from '#engine/drawing/Label';
import type { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';
import type { GameOffer } from '../../offers/createOfferFactory';
import type { UpdatableOfferKind } from '../../offers/UpdatableOffersMetaModule';
import type { OfferTagStrategyName } from '../../presenters/offers/OfferTagPresenter';
import type { StateComponent } from '../states/StateComponent';
import type { VisibleComponent } from '../visibility/VisibleComponent';

export interface OfferTagContent {
  readonly price?: { readonly amount: number; readonly image?: Texture | null };
  readonly offer?: GameOffer;
  readonly isActive?: boolean;
}

/** Tells beside an item that it is on sale. Its presenter says when, by the item and the kind of the tag. */
export class OfferTagComponent extends Component {
  offerType: UpdatableOfferKind = 'flashSale';
  strategy: OfferTagStrategyName = 'LineEntity';
  /** Without one, the node is switched on and off. */
  visible: VisibleComponent | null = null;
  /** 1 with a price, 0 for what is free. */
  priceState: StateComponent<number> | null = null;
  priceLabel: Label | null = null;
  priceImage: Sprite | null = null;
  #key = '';
  #isLoaded = false;
  #offer: GameOffer | null = null;

  /** The type of the item, such as "coin-3". */
  get key(): string {
    return this.#key;
  }

  set key(key: string) {
    this.#key = key;
    if (this.#isLoaded) this.#presenter.add(this);
  }

  /** What the tag stands for, for whoever is told of a touch. */
  get offerData(): { readonly offer: GameOffer | null; readonly offerType: UpdatableOfferKind } {
    return { offer: this.#offer, offerType: this.offerType };
  }

  override onLoad(): void {
    this.#isLoaded = true;
    this.#presenter.add(this);
  }

  override onDestroy(): void {
    this.#presenter.remove(this);
  }

  /** With nothing to tell, the tag is hidden. */
  configure({ price, offer, isActive = false }: OfferTagContent = {}): void {
    if (price && this.priceLabel) this.priceLabel.string = String(price.amount);
    if (price && this.priceImage) {
      this.priceImage.frame = price.image ?? null;
      this.priceImage.node.active = Boolean(price.image);
    }
    void this.priceState?.setState(price?.amount ? 1 : 0);
    this.#offer = offer ?? null;
    void (isActive ? this.show() : this.hide());
  }

  async show(): Promise<void> {
    if (this.visible) await this.visible.show();
    else this.node.active = true;
  }

  async hide(): Promise<void> {
    if (this.visible) await this.visible.hide();
    else this.node.active = false;
  }

  get #presenter() {
    return Inject(this, 'OfferTagPresenter');
  }
}
