import { Component } from '#engine/nodes/Component';
import { AdService } from '#platform/ads/AdService';

/** Has a window drawn anew when an advertisement was left or has failed, and again when there is another one. */
export class AdWatch extends Component {
  ads!: Pick<AdService, 'events'>;
  draw!: () => void;

  override onEnable(): void {
    this.ads.events.on(AdService.EVENT_AD_FAIL_WATCH, this.#follow, this);
  }

  override onDisable(): void {
    this.ads.events.remove(null, null, this);
  }

  #follow(): void {
    this.draw();
    this.ads.events.once(AdService.EVENT_AD_LOADED, this.draw, this);
  }
}
