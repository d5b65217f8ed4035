import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { staticResolveOnce } from '#core/di/staticResolveOnce';
import { input } from '#engine/input/input';
import { ConditionConfig } from '#game/actions/ConditionConfig';
import { AdService } from '#platform/ads/AdService';
import { type AdRevenue, plugins } from '#system/plugins';
import { system } from '#system/system';

declare module '#core/di/Services' {
  interface Services {
    /** The key that the advertising network has given the game. */
    AdNetworkKey: string;
    /** Advertisements that the player chooses to watch, for a reward. */
    AdService: AdService;
    /** Advertisements that are shown between two screens. */
    InterstitialAdService: AdService;
  }
}

const { IronSource: network } = plugins;

/** Connects to the network once, for both kinds of advertisements. */
const connect = staticResolveOnce(async (key: string) => {
  await network.init(key);
  await network.setConsent(true);
});

/** Turns the music off. Afterwards it is turned on again only if the player wants music. */
const makeQuiet =
  ({ MetaGameManager }: Services) =>
  () =>
    MetaGameManager.modules.music.silence();

/**
 * Calls the listener when the player is back: the page is visible again, or the game is touched, which an advertisement
 * above it would prevent.
 */
function onReturn(listener: () => void): () => void {
  const stopListening = system.on('show', listener);
  input.canvas?.addEventListener('pointerdown', listener);
  return () => {
    stopListening();
    input.canvas?.removeEventListener('pointerdown', listener);
  };
}

/** Completes the revenue, since the network may leave out parts of it, even its own name. */
async function paidBy(provider: string, show: Promise<Partial<AdRevenue> | void>): Promise<AdRevenue | void> {
  const shown = await show;
  if (shown) return { provider, amount: 0, currency: '', adUnitId: '', network: '', ...shown };
}

export const adServices = {
  AdNetworkKey: one(() => ''),
  AdService: one(
    (services) =>
      new AdService({
        init: () => connect(services.AdNetworkKey),
        load: () => network.loadRewarded(),
        show: () => paidBy('IronSource:rewarded', network.showRewarded()),
        makeQuiet: makeQuiet(services),
        onReturn,
      }),
  ),
  InterstitialAdService: one(
    (services) =>
      new AdService({
        init: () => connect(services.AdNetworkKey),
        load: () => network.loadInterstitial(),
        show: () => paidBy('IronSource:interstitial', network.showInterstitial()),
        isAllowed: () => ConditionConfig.CompleteFirstTaskCondition(services),
        timeout: 120,
        makeQuiet: makeQuiet(services),
        onReturn,
      }),
  ),
} satisfies ServiceTable;
