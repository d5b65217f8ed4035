import { afterEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { one } from '#core/di/plain';
import { AdService } from '#platform/ads/AdService';
import { plugins } from '#system/plugins';
import { settle } from '#system/testing/settle';
import { adServices } from './adServices';

afterEach(() => void vi.restoreAllMocks());

test('what an advertisement brings is told with who pays it, also when the network leaves that out', async () => {
  const income = { amount: 0.01, currency: 'USD', adUnitId: 'unit', network: 'net' };
  vi.spyOn(plugins.IronSource, 'showRewarded').mockResolvedValue(income);
  const music = { silence: () => () => {} };
  const { services } = new DI({
    ...adServices,
    MetaGameManager: one(() => ({ modules: { music } }) as never),
  });
  const told = vi.fn();
  services.AdService.events.on(AdService.EVENT_AD_WATCHED, told);
  await services.AdService.init();
  await settle();
  await services.AdService.showAd();
  expect(told).toHaveBeenCalledWith({ provider: 'IronSource:rewarded', ...income });
});
