import type { Texture } from 'pixi.js';
import { Inject } from '#core/di/Inject';
import type { Timer } from '#core/time/Timer';
import { Button } from '#engine/controls/Button';
import type { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';
import type { TimerComponent } from '#framework/ui/TimerComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import type { VisibleComponent } from '#game/kit/visibility/VisibleComponent';
import type { OfferWidgetId } from './OfferWidgetPresenter';

/** The changes. Missing fields stay as they are. */
export interface OfferWidgetContent {
  readonly timer?: Timer;
  readonly spriteFrame?: Texture;
  readonly offerId?: OfferWidgetId;
}

/** The button of a temporary offer. `OfferWidgetPresenter` shows and hides it. */
export class OfferWidgetViewComponent extends Component {
  static override readonly requires = [Button, ButtonActionComponent];

  offerId!: OfferWidgetId;
  /** The action that opens the window of the offer. */
  action!: 'DoShowStarterOfferWindow' | 'ShowMoneyDashOfferWindow';
  sprite: Sprite | null = null;
  visible!: VisibleComponent;
  countdown!: TimerComponent;

  override onLoad(): void {
    this.#standFor(this.offerId);
  }

  override onDestroy(): void {
    Inject(this, 'OfferWidgetPresenter').remove(this);
  }

  /** If another offer is given, the button shows this one from now on. */
  configure({ timer, spriteFrame, offerId = this.offerId }: OfferWidgetContent): void {
    if (timer) this.countdown.setTimer(timer);
    if (spriteFrame && this.sprite) this.sprite.frame = spriteFrame;
    if (offerId === this.offerId) return;
    Inject(this, 'OfferWidgetPresenter').remove(this);
    this.#standFor(offerId);
  }

  async show(animated = true): Promise<void> {
    this.node.need(Button).interactable = true;
    await this.visible.show(animated);
  }

  /** Disables the button while it fades out. */
  async hide(animated = true): Promise<void> {
    this.node.need(Button).interactable = false;
    await this.visible.hide(animated);
  }

  #standFor(offerId: OfferWidgetId): void {
    this.offerId = offerId;
    this.node.need(ButtonActionComponent).action = { action: this.action, options: { offerId } };
    Inject(this, 'OfferWidgetPresenter').add(this);
  }
}
