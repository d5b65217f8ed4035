import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { one } from '#core/di/plain';
import { ConditionConfig } from '#game/actions/ConditionConfig';
import { AdActionConfig } from '#game/shop/AdActionConfig';
import { AdService } from '#platform/ads/AdService';
import { plugins } from '#system/plugins';
import { system } from '#system/system';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { adServices } from './adServices';

beforeEach(() => time.setNow(0));
afterEach(() => {
  time.setNow(null);
  vi.restoreAllMocks();
});

const music = { silence: () => () => {} };
const open = () =>
  new DI({ ...adServices, MetaGameManager: one(() => ({ modules: { music } }) as never) }).services;

test('the revenue of an advertisement is reported whole, even if the network leaves out parts of it', async () => {
  const income = { currency: 'USD', network: 'net' };
  vi.spyOn(plugins.IronSource, 'showRewarded').mockResolvedValue(income);
  const services = open();
  const told = vi.fn();
  services.AdService.events.on(AdService.EVENT_AD_WATCHED, told);
  await services.AdService.init();
  await settle();
  const revenue = { provider: 'IronSource:rewarded', amount: 0, adUnitId: '', ...income };
  expect(await services.AdService.showAd()).toEqual(revenue);
  expect(told).toHaveBeenCalledWith(revenue);
});

test('the game continues a second after the player is back, even if the network never reports the end', async () => {
  vi.spyOn(plugins.IronSource, 'loadInterstitial').mockResolvedValue();
  vi.spyOn(plugins.IronSource, 'showInterstitial').mockReturnValue(new Promise(() => {}));
  vi.spyOn(ConditionConfig, 'CompleteFirstTaskCondition').mockReturnValue(true);
  const services = open();
  await services.InterstitialAdService.init();
  await settle();
  const goOn = vi.fn();
  void AdActionConfig.WatchInterstitialAd(services).then(goOn);
  const seen: number[] = [];
  for (const now of [20_000, 20_999, 21_000]) {
    time.setNow(now);
    if (now === 20_000) system.emit('show');
    await settle();
    seen.push(goOn.mock.calls.length);
  }
  expect(seen).toEqual([0, 0, 1]);
});
