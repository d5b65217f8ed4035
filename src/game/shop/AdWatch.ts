import { Component } from '#engine/nodes/Component';
import { AdService } from '#platform/ads/AdService';

/** Draws a window again when an advertisement was closed early or has failed, and when another one is available. */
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
