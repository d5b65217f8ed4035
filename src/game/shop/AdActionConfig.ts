import { DI } from '#core/di/DI';
import type { ActionTable } from '#framework/actions/ActionNames';
import { WatchAdAction } from '#framework/shop/purchaseActions';
import type { UserItemData } from '#framework/user-items/UserItem';
import { hasLevel } from '#game/player/hasLevel';
import { AdService } from '#platform/ads/AdService';
import { payerTag } from './offers/offerItems';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    /** Shows an advertisement and gives the player these items for it. */
    watchAd: { items: readonly UserItemData[] };
    WatchInterstitialAd: null;
    /** Shows an advertisement, but not to new players and to those who have paid. */
    WatchConditionalInterstitialAd: null;
  }
}

const SPARED_LEVELS = 2;

export const AdActionConfig = {
  watchAd: DI.instance(WatchAdAction, {
    userManager: DI.cfg('UserManager'),
    adService: DI.cfg('AdService'),
    payload: { sourced: 'ad_event' },
  }),
  /**
   * Always resolves, so that the game continues: after the advertisement, and also if there is none, or if it fails or
   * its end is not reported.
   */
  WatchInterstitialAd({ InterstitialAdService: ads }) {
    const isOver = new Promise((resolve) => ads.events.once(AdService.EVENT_AD_STOP_WATCH, resolve));
    return Promise.race([ads.showAd().catch(() => {}), isOver]);
  },
  async WatchConditionalInterstitialAd({ ActionManager, UserManager }) {
    const { items } = UserManager.getCurrentUser();
    if (hasLevel(items, SPARED_LEVELS + 1) && !items.has(payerTag.spec, payerTag.name))
      await ActionManager.run('WatchInterstitialAd');
  },
} satisfies Partial<ActionTable>;
