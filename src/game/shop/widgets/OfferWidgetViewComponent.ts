import { Inject } from '#core/di/Inject';
import type { Timer } from '#core/time/Timer';
import { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { TimerComponent } from '#framework/ui/TimerComponent';
import type { VisibleComponent } from '#game/kit/visibility/VisibleComponent';
import type { OfferWidgetId } from './OfferWidgetPresenter';

/** The button of a temporary offer. `OfferWidgetPresenter` shows and hides it. */
export class OfferWidgetViewComponent extends Component {
  static override readonly requires = [Button];

  offerId!: OfferWidgetId;
  visible!: VisibleComponent;
  countdown!: TimerComponent;

  override onLoad(): void {
    Inject(this, 'OfferWidgetPresenter').add(this);
  }

  override onDestroy(): void {
    Inject(this, 'OfferWidgetPresenter').remove(this);
  }

  setTimer(timer: Timer): void {
    this.countdown.setTimer(timer);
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
}
