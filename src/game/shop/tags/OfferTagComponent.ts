import type { Texture } from 'pixi.js';
import { Inject } from '#core/di/Inject';
import type { Label } from '#engine/drawing/Label';
import type { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';
import type { StateComponent } from '#game/kit/states/StateComponent';
import type { VisibleComponent } from '#game/kit/visibility/VisibleComponent';
import type { GameOffer } from '../offers/createOfferFactory';
import type { UpdatableOfferKind } from '../offers/UpdatableOffersMetaModule';
import type { OfferTagStrategyName } from './OfferTagPresenter';

export interface OfferTagContent {
  readonly price?: { readonly amount: number; readonly image?: Texture | null };
  readonly offer?: GameOffer;
  readonly isActive?: boolean;
}

/** The price tag of an item that is on sale. `OfferTagPresenter` shows and hides it. */
export class OfferTagComponent extends Component {
  offerType: UpdatableOfferKind = 'flashSale';
  strategy: OfferTagStrategyName = 'LineEntity';
  /** Fades the tag in and out. Without this component, the node appears and disappears at once. */
  visible: VisibleComponent | null = null;
  /** Shows state 1 for an item with a price, and state 0 for a free one. */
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

  /** The offer of the tag, for listeners of its click. */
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

  /** Hides the tag if there is no content. */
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
